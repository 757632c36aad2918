#pragma once
#include "engine/assets/Assets.h"
#include "engine/canvas/Behaviour.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"
#include "shell/UIManager.h"

namespace Tessaryn {

/// The loading screen: it covers everything, catches every touch and fills its bar while the scenes change behind it.
/// Its bar keeps time and knows nothing of loads; but it stays full until all that was asked for is there, however slow
/// the device. Whoever touches the screen has read its tip: then it takes no longer than it must.
class LoadingGameobject : public Behaviour, public LoadingInterface {
    Q_OBJECT
    /// Slides by its own width inside a frame that clips it: from half a width left of its place to half a width right.
    Q_PROPERTY(QQuickItem* progressBar MEMBER progressBar)
    Q_PROPERTY(QQuickText* loadingText MEMBER loadingText)
    /// From 0 to 1, for whatever walks along with the bar.
    Q_PROPERTY(double progress READ Progress NOTIFY progressChanged)
    Q_PROPERTY(QQuickText* tipsContent MEMBER tipsContent)

public:
    using Behaviour::Behaviour;
    void Inject(UIManager& manager, Assets& loaded, Tweens& moving);

    void Loading(double seconds, std::function<void()> onFinished, std::function<void()> onPreLoad) override;
    /// Shows another tip.
    void ChangeTips();
    double Progress() const { return progress; }

Q_SIGNALS:
    void progressChanged();

private:
    Task<> Run(double seconds, std::function<void()> onFinished, std::function<void()> onPreLoad);
    void ShowPercent(int percent);
    void SetProgress(double next);

    QQuickItem* progressBar = nullptr;
    QQuickText* loadingText = nullptr;
    QQuickText* tipsContent = nullptr;
    UIManager* uiManager = nullptr;
    Assets* assets = nullptr;
    Tweens* tweens = nullptr;
    double progress = 0;
    Tasks runs;
};

}  // namespace Tessaryn
