#pragma once
#include "engine/assets/Assets.h"
#include "engine/canvas/Behaviour.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tweens.h"
#include "shell/UIManager.h"

namespace Tessaryn {

/// The loading screen: it covers everything, catches every touch and fills its bar while the scenes change behind it.
/// Its bar keeps time and knows nothing of loads; but it stays full until all that was asked for is there, however slow
/// the device.
class LoadingGameobject : public Behaviour, public LoadingInterface {
    Q_OBJECT
    /// Slides from left to right inside a frame that clips it, by its own width.
    Q_PROPERTY(QQuickItem* progressBar MEMBER progressBar)
    Q_PROPERTY(QQuickText* loadingText MEMBER loadingText)
    Q_PROPERTY(QQuickText* tipsContent MEMBER tipsContent)

public:
    using Behaviour::Behaviour;
    void Inject(UIManager& manager, Assets& loaded, Tweens& moving);

    void Loading(double seconds, std::function<void()> onFinished, std::function<void()> onPreLoad) override;
    /// Shows another tip.
    void ChangeTips();

private:
    Task<> Run(double seconds, std::function<void()> onFinished, std::function<void()> onPreLoad);
    void ShowProgress(int percent);
    /// Puts the bar that many twentieths of its way along.
    QPointF BarPlace(int steps) const;

    QQuickItem* progressBar = nullptr;
    QQuickText* loadingText = nullptr;
    QQuickText* tipsContent = nullptr;
    UIManager* uiManager = nullptr;
    Assets* assets = nullptr;
    Tweens* tweens = nullptr;
    Tasks runs;
};

}  // namespace Tessaryn
