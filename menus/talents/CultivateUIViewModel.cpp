#include "menus/talents/CultivateUIViewModel.h"

#include "cards/roles/IdleFigure.h"
#include "cards/roles/RoleNames.h"
#include "run/Run.h"
#include "shell/audio/AudioManager.h"
#include "tables/BG_TalentGrow.h"
#include "tables/BG_TalentLocalzation.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

namespace Run = Battlefield::Run;
using Project::Components::AudioManager;

namespace {

constexpr int RoleTalents = 5;
constexpr BelongedTree CommonTrees[] = {BelongedTree::Live, BelongedTree::Battle, BelongedTree::Economy};

/// 0 while it is locked.
int LevelOf(const CultivateUIModel::Talent& pair) {
    return pair.second ? pair.second->f_TalentLevel() : 0;
}

QString TitleOf(const BG_Talent& talent) {
    return (talent.f_TalentName() ? talent.f_TalentName()->LocalizedValue()
                                  : LanguageRows::TalentMissing->LocalizedValue());
}

/// What the talent does once that level is reached.
QString EffectOf(const BG_Talent& talent, const BG_TalentGrow& growth) {
    constexpr float asWritten = -9999;
    if (!talent.f_TalentDesc()) return LanguageRows::TalentMissing->LocalizedValue();
    const QString text = talent.f_TalentDesc()->LocalizedValue();
    return growth.f_EffectValue() == asWritten ? text : FormatText(text, growth.f_EffectValue());
}

QString TalentSprite(const char* name, const char* ending) {
    return QStringLiteral("Cultivate.spriteatlas[Talent_%1_%2]").arg(QLatin1String(name), QLatin1String(ending));
}

}  // namespace

// --- panels and trees

void CultivateUIViewModel::SetupModel(CultivateUIView& view, CultivateUIModel& model) {
    view.ViewTasks.Run(SetupPanels(view, model));
    view.MoneyText->setText(QString::number(Run::System().f_MedalNum()));

    auto& bound = view.ViewBindingDisposables;
    bound += view.UnlockBtn->OnClick([this, &view, &model] { Learn(view, model); });
    view.UnlockBtn->Object().Get<ButtonEvents>({}).OnPress = [&view] {
        if (!view.UnlockBtn->IsInteractable()) AudioManager::Instance().PlaySound(QStringLiteral("TalentRefuse"));
    };
    // The menu stays when the journey to go on with turns out to be gone.
    bound += events.Subscribe<Project::Events::GameLoadedEvent>([this, &view, &model](const auto&) {
        SetChoiceNull(view, model);
        UpdateTrees(view, model);
        view.MoneyText->setText(QString::number(Run::System().f_MedalNum()));
    });
    bound += view.CurrencyBtn->OnClick([this, &view, &model] { ChangePanel(true, view, model); });
    bound += view.ExclusiveBtn->OnClick([this, &view, &model] { ChangePanel(false, view, model); });
    for (Button* ground : {view.CurrencyPanelBK, view.ExclusivePanelBK})
        bound += ground->OnClick([this, &view, &model] { SetChoiceNull(view, model); });
    bound += view.BackBtn->OnClick([this, &view, &model] {
        model.IsCurrencyPanel = true;
        ChangeBtnClickUI(view, true);
        uiManager.HideUI();
        SetChoiceNull(view, model);
    });
}

void CultivateUIViewModel::OnEnable(CultivateUIView& view, CultivateUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    BG_Role* const* role = view.Datas().Count() == 1 ? view.Datas().Find<BG_Role*>(0) : nullptr;
    if (role && *role) model.ChoicedRole = *role;
    ChangePanel(!role, view, model);
}

void CultivateUIViewModel::ChangePanel(bool isCurrency, CultivateUIView& view, CultivateUIModel& model) {
    model.IsCurrencyPanel = isCurrency;
    ChangeBtnClickUI(view, isCurrency);
    view.CurrencyPanel->SetActive(isCurrency);
    view.ExclusivePanel->SetActive(!isCurrency);
    SetChoiceNull(view, model);
    if (isCurrency) return;
    BG_Role* role = model.ChoicedRole ? model.ChoicedRole : cultivateService.GetAllMainRole().value(0);
    if (role) ChooseRole(*role, view, model);
}

void CultivateUIViewModel::ChangeBtnClickUI(CultivateUIView& view, bool isCurrency) {
    const auto skin = [this](Button& tab, const char* name, bool isChosen) {
        tab.Object().Get<Picture>({}).Show(pool.TakeAsset<Sprite>(TalentSprite(name, isChosen ? "s" : "n")));
        tab.Object().Get("Text").SetActive(isChosen);
    };
    skin(*view.CurrencyBtn, "btn_general", isCurrency);
    skin(*view.ExclusiveBtn, "btn_individual", !isCurrency);
}

/// A tree or a head in each frame, while the screen comes in: all at once would hold it up.
Task<> CultivateUIViewModel::SetupPanels(CultivateUIView& view, CultivateUIModel& model) {
    for (const BelongedTree tree : CommonTrees) {
        SetupTree(tree, view, model);
        co_await canvas.Loop().NextFrame();
    }
    for (BG_Role* role : cultivateService.GetAllMainRole()) {
        if (!SetupRoleHead(*role, view, model)) co_return;
        co_await canvas.Loop().NextFrame();
    }
}

void CultivateUIViewModel::UpdateTrees(CultivateUIView& view, CultivateUIModel& model) {
    for (const BelongedTree tree : CommonTrees) SetupTree(tree, view, model);
    DealRoleTree(view, model);
}

void CultivateUIViewModel::SetupTree(BelongedTree tree, CultivateUIView& view, CultivateUIModel& model) {
    const Balls& balls = tree == BelongedTree::Live     ? view.ExistenceTree
                         : tree == BelongedTree::Battle ? view.BattleTree
                                                        : view.DevelopTree;
    const auto talents = cultivateService.GetTypeTalents(tree);
    for (const Talent& pair : *talents) DealTalentBall(view, model, balls, pair);
}

void CultivateUIViewModel::DealTalentBall(CultivateUIView& view, CultivateUIModel& model, const Balls& balls,
                                          const Talent& pair) {
    const auto [talent, record] = pair;
    const int slot = talent->f_TreeNumber();
    if (slot < 0 || slot >= int(balls.size())) return;
    Node& ball = *balls[std::size_t(slot)];
    // The ring, its parts and the boughs that lead here follow from these.
    ball.Item().setProperty("levels", int(talent->f_TalentGrow().size()));
    ball.Item().setProperty("level", LevelOf(pair));
    ball.Item().setProperty("open", cultivateService.IsTalentConditionCompleted(*talent));

    auto& head = ball.Get<Picture>("head");
    head.Show(pool.TakeAsset<Sprite>(talent->f_ImageResource()));
    head.SetMaterial(record ? nullptr : pool.TakeAsset<Material>(QStringLiteral("ColorFixMatForTalent.mat")));
    ball.Get<Button>({}).SetClick([this, &ball, pair, &view, &model] { ChooseTalent(ball, pair, view, model); });
}

// --- heroes

/// False when there is nothing to show it with.
bool CultivateUIViewModel::SetupRoleHead(BG_Role& role, CultivateUIView& view, CultivateUIModel& model) {
    Node* head = pool.TakeNow(QStringLiteral("rolehead.prefab"), view.RoleHead);
    if (!head) return false;
    head->Get<Text>("name").setText(NameOf(role));
    Project::Components::PlayIdle(head->Get<ClipPlayer>("headimage"), *role.f_BasicRole(), pool);
    head->Get<Button>({}).SetClick([this, &role, &view, &model] {
        ChooseRole(role, view, model);
        SetChoiceNull(view, model);
    });
    model.RoleHeads.push_back({&role, &head->Get("Image")});
    model.RoleHeads.back().aside->SetActive(&role != model.ChoicedRole);
    return true;
}

void CultivateUIViewModel::ChooseRole(BG_Role& role, CultivateUIView& view, CultivateUIModel& model) {
    model.ChoicedRole = &role;
    for (const auto& head : model.RoleHeads) head.aside->SetActive(head.role != &role);
    DealRoleTree(view, model);
}

void CultivateUIViewModel::DealRoleTree(CultivateUIView& view, CultivateUIModel& model) {
    if (model.IsCurrencyPanel || !model.ChoicedRole) return;
    const QString name = QStringLiteral("mainroletalent%1").arg(model.ChoicedRole->Index());
    Node* tree = view.ExclusiveTree->Find(name);
    if (!tree) {
        tree = pool.TakeNow(name + ".prefab", view.ExclusiveTree);
        if (!tree) return;
        tree->Item().setObjectName(name);
    }
    // The ground under the trees stays.
    const auto children = view.ExclusiveTree->Children();
    for (std::size_t i = 1; i < children.size(); ++i) children[i]->SetActive(children[i] == tree);

    const Balls balls = CultivateUIView::BallsOf(*tree, "talent", RoleTalents);
    for (const Talent& pair : cultivateService.GetTypeTalents(*model.ChoicedRole))
        DealTalentBall(view, model, balls, pair);
}

// --- one talent

void CultivateUIViewModel::ChooseTalent(Node& ball, const Talent& pair, CultivateUIView& view,
                                        CultivateUIModel& model) {
    if (model.ChoiceBall) model.ChoiceBall->Item().setProperty("chosen", false);
    ball.Item().setProperty("chosen", true);
    model.ChoiceBall = &ball;
    model.ChoicedTalent = pair;
    // Hidden first, it opens anew when another talent is touched.
    view.DetailInfo->SetActive(false);
    view.DetailInfo->SetActive(true);
    RefreshDetailInfo(view, model);
}

void CultivateUIViewModel::SetChoiceNull(CultivateUIView& view, CultivateUIModel& model) {
    if (model.ChoiceBall) model.ChoiceBall->Item().setProperty("chosen", false);
    model.ChoiceBall = nullptr;
    view.DetailInfo->SetActive(false);
}

void CultivateUIViewModel::RefreshDetailInfo(CultivateUIView& view, CultivateUIModel& model) {
    const BG_Talent& talent = *model.ChoicedTalent.first;
    const auto growth = talent.f_TalentGrow();
    const bool isBlocked = !cultivateService.IsTalentConditionCompleted(talent);
    // What can't be learned yet is told as if it were locked.
    const int level = isBlocked ? 0 : std::min(LevelOf(model.ChoicedTalent), int(growth.size()));
    const bool isFull = level == growth.size();
    const bool hasBoth = level > 0 && !isFull;
    const BG_TalentGrow* next = growth.value(level);

    view.MoneyText->setText(QString::number(Run::System().f_MedalNum()));
    view.TalentName->setText(TitleOf(talent));
    view.LevelNow->setText((level > 0 ? LanguageRows::TalentNow : LanguageRows::TalentNext)->LocalizedValue());
    view.EffectNow->setText(EffectOf(talent, *growth[std::max(0, level - 1)]));
    for (Text* text : {view.LevelNext, view.EffectNext}) Node::Of(*text).SetActive(hasBoth);
    if (hasBoth) view.EffectNext->setText(EffectOf(talent, *next));

    const bool isOffered = !isBlocked && !isFull;
    view.UnlockBtn->Object().SetActive(isOffered);
    view.UnlockBtn->SetInteractable(cultivateService.CanLearn(model.ChoicedTalent));
    if (next) view.NextCost->setText(QString::number(next->f_CostMoney()));

    // The colours of its stars, its rim and the price follow from these.
    QQuickItem& board = view.DetailInfo->Item();
    board.setProperty("levels", int(growth.size()));
    board.setProperty("level", level);
    board.setProperty("blocked", isBlocked);
    view.DetailBK->Show(pool.TakeAsset<Sprite>(TalentSprite("img_window", isBlocked ? "1" : isFull ? "2" : "3")));

    view.DetailInfo->Arrange();
    if (model.ChoiceBall) SetDetailInfoPosition(view, *model.ChoiceBall);
}

void CultivateUIViewModel::SetDetailInfoPosition(CultivateUIView& view, const Node& ball) {
    const QPointF at = ball.Place();
    const QSizeF talent = ball.Item().size(), board = view.DetailInfo->Item().size();
    const double top = at.y() > board.height() ? at.y() + talent.height() / 2 : board.height();
    double left = at.x() + talent.width() * 2 / 3;
    const bool isAtTheLeft = left + board.width() > canvas.Width();
    if (isAtTheLeft) left = at.x() - talent.width() / 2 - board.width();

    view.DetailInfo->SetPlace({left, top});
    view.Hand->SetTurn(isAtTheLeft ? 180 : 0);
    // Within the board, which is still growing.
    view.DetailInfo->Item().setProperty("tail", QPointF(isAtTheLeft ? board.width() : 0, top - at.y()));
}

// --- learning

void CultivateUIViewModel::Learn(CultivateUIView& view, CultivateUIModel& model) {
    if (!cultivateService.Learn(model.ChoicedTalent)) return;
    saveLoadService.Save();

    UpdateTrees(view, model);
    RefreshDetailInfo(view, model);
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
