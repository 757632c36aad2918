#pragma once
#include <QByteArray>
#include <QString>

namespace Kestrune::Plugins::util {

/// Whole files at once. What fails is thrown, with the name of the file.
class FileUtility {
public:
    static QByteArray FileConvertToBytes(const QString& filePath);
    static void BytesConvertToFile(const QByteArray& bytes, const QString& filePath);
    static void BytesConvertToFileIfFileCurrentDirectoryNotExistThenCreateDirectoryFirst(const QByteArray& bytes,
                                                                                         const QString& filePath);
    static bool CheckFileIsExist(const QString& filePath);
    static void DeleteFile(const QString& filePath);
    static void DeleteDirectory(const QString& folderPath, bool isRecursive);
    /// After a file was deleted: its folder goes as well when nothing is left in it, then the one above, and so on.
    static void IfDeletedFileCurrentDirectoryIsEmptyDeleteRecursively(const QString& filePath);
};

}  // namespace Kestrune::Plugins::util
