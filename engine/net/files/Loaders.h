#pragma once
#include <QImage>

#include "engine/kernel/Log.h"
#include "engine/net/http/WebClient.h"

namespace Tessaryn {

/// Files that lie on the device, by their "file://" address.
class LocalFileLoader {
public:
    /// A fault that names the file when it can't be read.
    Task<QByteArray> Load(QString url) const;
};

/// Files from web servers.
class RemoteFileLoader {
public:
    explicit RemoteFileLoader(WebClient& web) : web(web) {}
    /// A fault unless all of it has come.
    Task<QByteArray> Load(QString url) const;

private:
    WebClient& web;
};

/// Decides from where a file is taken.
class ILoadStrategy {
public:
    virtual ~ILoadStrategy() = default;
    virtual Task<QByteArray> Load(QString url) = 0;
    /// What came from there is of no use, and shall not be kept.
    virtual void Forget(const QString& url) = 0;
};

/// A file from the net is fetched once and kept on the device. What the game itself shows or runs never comes from
/// there: `Assets` doesn't look into this folder.
class LocalPriorLoadStrategy : public ILoadStrategy {
public:
    LocalPriorLoadStrategy(const LocalFileLoader& local, const RemoteFileLoader& remote)
        : local(local), remote(remote) {}

    Task<QByteArray> Load(QString url) override;
    void Forget(const QString& url) override;

    QString Folder = QStringLiteral("/Cache/");
    /// In the folder of the app's own data.
    QString Path() const;
    /// Of the kept files: ".png".
    QString Extension;
    /// Changes a file before it is kept; every load gives it as it is kept.
    std::function<QByteArray(const QByteArray&)> FileEncode;

private:
    QString FileOf(const QString& url) const;

    const LocalFileLoader& local;
    const RemoteFileLoader& remote;
};

/// Loads files and makes something of them.
template <class Loaded>
class Loader {
public:
    explicit Loader(ILoadStrategy& strategy) : strategy(strategy) {}
    virtual ~Loader() = default;

    /// A fault when the file can't be had, or is no such thing.
    Task<Loaded> Load(QString url) {
        const QByteArray bytes = co_await strategy.Load(url);
        try {
            co_return Read(bytes);
        } catch (const Fault&) {
            strategy.Forget(url);
            throw;
        }
    }

protected:
    virtual Loaded Read(const QByteArray& bytes) const = 0;

private:
    ILoadStrategy& strategy;
};

/// PNG, JPEG and WebP, up to 4096 pixels wide and high.
class ImageLoader : public Loader<QImage> {
public:
    using Loader::Loader;
    static constexpr int MostPixels = 4096;

protected:
    QImage Read(const QByteArray& bytes) const override;
};

}  // namespace Tessaryn
