// What the visitors of the camp do for the player.
#include "campaign/camp/NewCampViewModel.h"
#include "run/Run.h"
#include "run/events/ScreenArguments.h"
#include "run/events/StatusEvents.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_NewCamp.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Project::Enums::CampRoleType;
using Project::Enums::SkillUIType;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;

namespace {

constexpr int highestFavour = 5;

int CuresLeft() {
    return Run::First(Run::Player().f_NewCamp(), "camp").f_CureCount();
}

}  // namespace

void NewCampViewModel::SetUp(VisitorPanel& panel, CampType who) {
    switch (who) {
        case CampType::Doctor:
            return SetUpDoctor(panel);
        case CampType::Mercenary:
            return SetUpMercenary(panel);
        case CampType::Trader:
            return SetUpTrader(panel);
        case CampType::Tutor:
            return SetUpTutor(panel);
        default:
            return SetUpClerk(panel);
    }
}

void NewCampViewModel::ShowAvailability(VisitorPanel& panel, CampType who) {
    const int money = Run::BasicData().f_Money();
    if (who == CampType::Doctor) {
        recoverService.RefreshInfo();
        // Talents and relics count, also one that was bought a moment ago.
        const int healed = qRound((recoverService.CurePercent() + recoverService.CureUP()) * 100);
        panel.Offer("cure").Get<Text>("des").setText(
            FormatText(LanguageRows::CureOffer->LocalizedValue(), std::min(healed, 100)));
        const bool isPaid = money >= recoverService.CureCost();
        panel.Show("cure", isPaid && recoverService.NeedRecover(), isPaid);
        panel.SetPrice("rescue", Run::BasicData().f_RescueCost());
        panel.Show("rescue", false);
    }
    if (who == CampType::Mercenary) {
        panel.Show("numtextBtn", deeds.CanGiveToMercenary(), money >= stock.nowPub->f_LevelUPCost());
        panel.Show("nBtn (1)", false);
    }
    if (who == CampType::Trader)
        panel.Show("numtextBtn", deeds.CanGiveToTrader(), money >= stock.nowStore->f_LevelUpPrice());
    if (who == CampType::Clerk) panel.Show("nBtn (2)", !Services::CampDeeds::GetFallen().isEmpty());
}

void NewCampViewModel::OpenScreen(const char* name, Arguments datas) {
    uiManager.ShowUIWithUIStack(QLatin1String(name), UIManager::StackUI, nullptr, nullptr, std::move(datas));
}

/// They stand where the visitors were.
void NewCampViewModel::ShowTeam(CampRoleType type) {
    if (NewCampView* view = CurrentView()) view->WorldRoot->Item().setProperty("deserted", true);
    OpenScreen("CampRoleUI", {type});
}

void NewCampViewModel::HideLesson() {
    if (teaching.IsInTeaching()) teaching.HideNowTeaching();
}

// ---------------------------------------------------------------- the doctor

void NewCampViewModel::SetUpDoctor(VisitorPanel& panel) {
    panel.Object().Get<Text>("count/count").setText(QString::number(CuresLeft()));
    panel.SetPrice("cure", BG_Doctor::GetEntity(0).f_CureCost());
    panel.Show("rescue", false);
    panel.OnOffer("cure", [this, &panel] { panel.TalkAndDo("Doctor_healing", [this, &panel] { Cure(panel); }); });
}

void NewCampViewModel::Cure(VisitorPanel& panel) {
    if (recoverService.CanRecover()) PlaySound("Cure");
    recoverService.Recover();
    Run::Player().f_IsCampCure(true);
    panel.Object().Get<Text>("count/count").setText(QString::number(CuresLeft()));
    events.Publish(StatusEventClass{StatusEvent::Update});
    ShowAvailability(panel, CampType::Doctor);
}

// ---------------------------------------------------------------- mercenary and trader

void NewCampViewModel::ShowFavour(VisitorPanel& panel, CampType who) {
    const bool isTrader = who == CampType::Trader;
    const int level = isTrader ? stock.nowStore->f_Level() : stock.nowPub->f_PubLevel();
    const bool takesMore = isTrader ? Services::StoreDataService::NextStore(*stock.nowStore) != nullptr
                                    : Services::StoreDataService::NextPub(*stock.nowPub) != nullptr;
    if (takesMore)
        panel.SetPrice("numtextBtn", isTrader ? stock.nowStore->f_LevelUpPrice() : stock.nowPub->f_LevelUPCost());
    else
        panel.HidePrice("numtextBtn");
    Node& favour = panel.Object().Get("favorability");
    favour.Get<Text>("Text").setText(FormatText(LanguageRows::Favour->LocalizedValue(), level));
    const SpriteRef lit = pool.TakeAsset<Sprite>("Newcamp_img_progressbar_n.png");
    const SpriteRef unlit = pool.TakeAsset<Sprite>("Newcamp_img_progressbar_d.png");
    for (int i = 0; i < highestFavour; ++i)
        favour.Get<Picture>(QStringLiteral("pips/Image (%1)").arg(i)).Show(i < level ? lit : unlit);
}

void NewCampViewModel::TakeGifts(VisitorPanel& panel, CampType who, const char* talk) {
    ShowFavour(panel, who);
    panel.OnOffer("numtextBtn", [this, &panel, who, talk] {
        panel.TalkAndDo(QLatin1String(talk), [this, &panel, who] {
            if (who == CampType::Trader ? deeds.GiveToTrader() : deeds.GiveToMercenary()) {
                coins.Play();
                ShowFavour(panel, who);
                events.Publish(StatusEventClass{StatusEvent::Update});
            }
            ShowAvailability(panel, who);
        });
    });
}

void NewCampViewModel::SetUpMercenary(VisitorPanel& panel) {
    TakeGifts(panel, CampType::Mercenary, "Mercenary_gift");
    panel.OnOffer("nBtn", [this, &panel] {
        HideLesson();
        panel.TalkAndLead("Mercenary_employ", [this] {
            OpenScreen("PubUI");
            Reach(Hook::Employ);
        });
    });
    panel.OnOffer("nBtn (1)", [this, &panel] {
        panel.TalkAndLead("Mercenary_extension", [this] { ShowTeam(CampRoleType::ContractExtension); });
    });
}

void NewCampViewModel::SetUpTrader(VisitorPanel& panel) {
    TakeGifts(panel, CampType::Trader, "Businessman_gift");
    panel.OnOffer("nBtn", [this, &panel] {
        HideLesson();
        panel.TalkAndLead("Businessman_buy", [this] {
            OpenScreen("StoreUI");
            Reach(Hook::Buy);
        });
    });
}

// ---------------------------------------------------------------- drillmaster and clerk

void NewCampViewModel::SetUpTutor(VisitorPanel& panel) {
    panel.OnOffer("nBtn (1)", [this, &panel] {
        panel.TalkAndLead("Drillmaster_drill", [this] { ShowTeam(CampRoleType::LevelUp); });
    });
    panel.OnOffer("nBtn (2)", [this, &panel] {
        HideLesson();
        panel.TalkAndLead("Drillmaster_forget", [this] {
            OpenScreen("SkillDetailUI", {SkillUIType::Destroy});
            Reach(Hook::Forget);
        });
    });
}

void NewCampViewModel::SetUpClerk(VisitorPanel& panel) {
    panel.OnOffer("nBtn (1)", [this, &panel] {
        Reach(Hook::TeamAdjust);
        panel.TalkAndLead("Clerk_teamadjust", [this] {
            if (NewCampView* view = CurrentView()) {
                view->Forest->SetActive(true);
                view->Team->SetActive(true);
            }
            OpenScreen("FormationUI");
        });
    });
    panel.OnOffer("nBtn (2)",
                  [this, &panel] { panel.TalkAndLead("Clerk_culture", [this] { OpenScreen("ReviveUI"); }); });
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
