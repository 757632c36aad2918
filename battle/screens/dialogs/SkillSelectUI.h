#pragma once

#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/kernel/EventBus.h"
#include "shell/ViewModelBase.h"
#include "tables/BG_Skill.h"

/// A picker for the deck, as a screen and as a part of one. Nobody opens it yet, and it lays no cards.
namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Events {

struct ChangeSkillEvent {
    QList<BG_Skill*> Skills;
    void Tell(EventText& text) const { text("Skills", Skills); }
};

}  // namespace Events

namespace UI {

class SkillSelectUIView : public ViewBase {
public:
    Part<Button> CloseBtn{*this, "CloseBtn"};
    Part<Text> SelectLimitText{*this, "SelectLimitText"};
    Part<Node> CardContent{*this, "AllCard/View/SkillContent"};
};

class SkillSelectUIViewModel : public ViewModelBase<EmptyModel, SkillSelectUIView> {
public:
    explicit SkillSelectUIViewModel(UIManager& uiManager) : ViewModelBase("SkillSelectUI", uiManager) {}

protected:
    void SetupEvents(SkillSelectUIView& view) override {
        ViewModelBase::SetupEvents(view);
        view.Disposables += view.CloseBtn->OnClick([this] { uiManager.HideUI(uiManager.GetUI(UIName())); });
    }
};

}  // namespace UI

namespace Components {

class SkillSelect : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* closeBtn MEMBER closeBtn)
    Q_PROPERTY(QQuickItem* cardContent MEMBER cardContent)
    Q_PROPERTY(QQuickText* selectLimitText MEMBER selectLimitText)

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& bus) { events = &bus; }
    void SetData(const BGId& stage) { stageId = stage; }

    QList<BG_Skill*> Skills;  ///< chosen

protected:
    void Created() override {
        selectLimitText->setText(QString::number(BG_Skill::CountEntities()));
        Node::Of(*closeBtn).Get<Button>({}).SetClick([this] {
            events->Publish(Events::ChangeSkillEvent{Skills});
            Object().SetActive(false);
        });
    }

private:
    QQuickItem* closeBtn = nullptr;
    QQuickItem* cardContent = nullptr;
    QQuickText* selectLimitText = nullptr;
    BGId stageId;
    EventBus* events = nullptr;
};

}  // namespace Components

}  // namespace Tessaryn::Oathvane::Game::Battlefield
