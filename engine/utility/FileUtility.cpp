#include "engine/utility/FileUtility.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <algorithm>

#include "engine/kernel/Log.h"

namespace Kestrune::Plugins::util {

namespace {

using Tessaryn::Fault;

/// Everything before the last "/"; nothing for a file of the current folder, or of the root.
QString FolderOf(const QString& path) {
    return path.left(std::max<qsizetype>(0, path.lastIndexOf(u'/')));
}

Fault FaultOf(const char* deed, const QFile& file) {
    return Fault(QStringLiteral("can't %1 %2: %3").arg(QLatin1String(deed), file.fileName(), file.errorString()));
}

}  // namespace

QByteArray FileUtility::FileConvertToBytes(const QString& filePath) {
    QFile file(filePath);
    if (!file.open(QFile::ReadOnly)) throw FaultOf("read", file);
    const QByteArray bytes = file.readAll();
    if (file.error() != QFile::NoError) throw FaultOf("read", file);
    return bytes;
}

void FileUtility::BytesConvertToFile(const QByteArray& bytes, const QString& filePath) {
    QFile file(filePath);
    if (!file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size() || !file.flush())
        throw FaultOf("write", file);
}

void FileUtility::BytesConvertToFileIfFileCurrentDirectoryNotExistThenCreateDirectoryFirst(const QByteArray& bytes,
                                                                                           const QString& filePath) {
    const QString folder = FolderOf(filePath);
    if (!folder.isEmpty() && !QDir().mkpath(folder)) throw Fault(QStringLiteral("can't make the folder ") + folder);
    BytesConvertToFile(bytes, filePath);
}

bool FileUtility::CheckFileIsExist(const QString& filePath) {
    return QFileInfo(filePath).isFile();
}

void FileUtility::DeleteFile(const QString& filePath) {
    QFile file(filePath);
    if (CheckFileIsExist(filePath) && !file.remove()) throw FaultOf("delete", file);
}

void FileUtility::DeleteDirectory(const QString& folderPath, bool isRecursive) {
    QDir folder(folderPath);
    if (folderPath.isEmpty() || !folder.exists()) return;
    if (!(isRecursive ? folder.removeRecursively() : QDir().rmdir(folderPath)))
        throw Fault(QStringLiteral("can't delete the folder ") + folderPath);
}

void FileUtility::IfDeletedFileCurrentDirectoryIsEmptyDeleteRecursively(const QString& filePath) {
    for (QString folder = FolderOf(filePath); !folder.isEmpty(); folder = FolderOf(folder)) {
        if (!QDir(folder).isEmpty(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot)) return;
        DeleteDirectory(folder, false);
    }
}

}  // namespace Kestrune::Plugins::util
