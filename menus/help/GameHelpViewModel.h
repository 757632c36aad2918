#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"
#include "shell/ViewModelBase.h"
#include "tables/BG_GameHelp.h"
#include "tables/BG_NextTitle.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class GameHelpUIModel : public ModelBase {
public:
    QPointF Origin;  ///< where the book came from, and goes back to: a canvas point
    bool isClosing = false;
};

class GameHelpUIView : public ViewBase {
public:
    Part<Node> TitleNameList{*this, "titlelist/Viewport/Content"};
    Part<Node> NextTitleNameList{*this, "nexttitlelist/Viewport/Content"};
    Part<Text> Description{*this, "Scroll View/Viewport/Content/description"};
    Part<Picture> DescriptionImage{*this, "Scroll View/Viewport/Content/Image"};
    Part<ScrollArea> Page{*this, "Scroll View"};
    Part<Button> Back{*this, "bk/back"};
};

/// "GameHelpUI": the handbook, over every screen. Opened with a button's object, it grows out of that; opened with a
/// page and one of its sub-pages, it opens there.
class GameHelpViewModel : public ViewModelBase<GameHelpUIModel, GameHelpUIView> {
public:
    GameHelpViewModel(UIManager& uiManager, Canvas& canvas, Tweens& tweens, AddressableAssetPool& pool)
        : ViewModelBase("GameHelpUI", uiManager), canvas(canvas), tweens(tweens), pool(pool) {}

protected:
    void OnEnable(GameHelpUIView& view, GameHelpUIModel& model) override;

private:
    void Grow(GameHelpUIView& view, GameHelpUIModel& model);
    void Close(GameHelpUIView& view, GameHelpUIModel& model);

    void SetupTitle(GameHelpUIView& view, BG_GameHelp* page, BG_NextTitle* subPage);
    void TurnTo(GameHelpUIView& view, BG_GameHelp& page);
    void SetupNextTitleList(GameHelpUIView& view, const QList<BG_NextTitle*>& list, const BG_NextTitle* subPage);
    void Read(GameHelpUIView& view, const BG_NextTitle& subPage);
    void RemoveAllChildren(Node& list);
    void SetChoiceTitle(GameHelpUIView& view, const BG_GameHelp& page);
    void SetChoiceNextTitle(GameHelpUIView& view, const BG_NextTitle& subPage);

    Canvas& canvas;
    Tweens& tweens;
    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
