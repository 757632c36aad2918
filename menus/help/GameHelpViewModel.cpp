#include "menus/help/GameHelpViewModel.h"

#include "tables/BG_GameHelpDescription.h"
#include "tables/BG_GameHelpTitleName.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

namespace {

constexpr double GrowSeconds = 0.5;
constexpr double ShrinkSeconds = 0.4;

QString TextOf(const BG_GameHelpTitleName* title) {
    return title ? title->LocalizedValue() : LanguageRows::TalentMissing->LocalizedValue();
}

/// The whole screen, so large, seen from the point that it grows out of.
void SetSize(Node& screen, QPointF origin, double size) {
    screen.SetScale(size);
    screen.SetShift((origin - screen.Item().parentItem()->boundingRect().center()) * (1 - size));
}

}  // namespace

// --- opening and closing

void GameHelpViewModel::OnEnable(GameHelpUIView& view, GameHelpUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    view.Disposables += view.Back->OnClick([this, &view, &model] { Close(view, model); });

    const Arguments& given = view.Datas();
    BG_GameHelp* const* page = given.Count() == 2 ? given.Find<BG_GameHelp*>(0) : nullptr;
    BG_NextTitle* const* subPage = given.Count() == 2 ? given.Find<BG_NextTitle*>(1) : nullptr;
    SetupTitle(view, page ? *page : nullptr, subPage ? *subPage : nullptr);

    Node* const* opener = given.Count() == 1 ? given.Find<Node*>(0) : nullptr;
    const QPointF middle(canvas.Width() / 2, canvas.Height() / 2);
    model.Origin = opener && *opener ? (*opener)->Place() : middle;
    Grow(view, model);
}

void GameHelpViewModel::Grow(GameHelpUIView& view, GameHelpUIModel& model) {
    model.isClosing = false;
    Node& screen = view.View();
    const auto grows = [&screen, origin = model.Origin](double size) { SetSize(screen, origin, size); };
    grows(0);
    tweens.KillOf(screen.Item());
    tweens.Value(screen.Item(), 0, 1, GrowSeconds, grows);
}

void GameHelpViewModel::Close(GameHelpUIView& view, GameHelpUIModel& model) {
    if (std::exchange(model.isClosing, true)) return;
    Node& screen = view.View();
    tweens.KillOf(screen.Item());
    tweens
        .Value(screen.Item(), screen.Scale(), 0, ShrinkSeconds,
               [&screen, origin = model.Origin](double size) { SetSize(screen, origin, size); })
        .OnEnd([this] { uiManager.RemovePermanentTopUI(UIName()); });
}

// --- what it says

void GameHelpViewModel::SetupTitle(GameHelpUIView& view, BG_GameHelp* page, BG_NextTitle* subPage) {
    if (subPage) page = subPage->f_GameHelp();
    if (!page) page = BG_GameHelp::FindEntity();
    if (!page) return;
    if (!subPage) subPage = page->f_NextTitle().value(0);

    RemoveAllChildren(*view.TitleNameList);
    BG_GameHelp::ForEachEntity([&](BG_GameHelp& one) {
        Node* button = pool.TakeNow(QStringLiteral("title.prefab"), view.TitleNameList);
        if (!button) return;
        button->Item().setObjectName(one.f_name());
        button->Get<Button>({}).SetClick([this, &view, &one] { TurnTo(view, one); });
    });
    SetChoiceTitle(view, *page);
    SetupNextTitleList(view, page->f_NextTitle(), subPage);
}

void GameHelpViewModel::TurnTo(GameHelpUIView& view, BG_GameHelp& page) {
    SetChoiceTitle(view, page);
    const auto list = page.f_NextTitle();
    if (!list.isEmpty()) return SetupNextTitleList(view, list, list.first());
    LogInfo(page.f_name() + QStringLiteral("的二级目录为空！"));
    RemoveAllChildren(*view.NextTitleNameList);
}

void GameHelpViewModel::SetupNextTitleList(GameHelpUIView& view, const QList<BG_NextTitle*>& list,
                                           const BG_NextTitle* subPage) {
    RemoveAllChildren(*view.NextTitleNameList);
    for (const BG_NextTitle* one : list) {
        Node* line = pool.TakeNow(QStringLiteral("nexttitle.prefab"), view.NextTitleNameList);
        if (!line) return;
        line->Item().setObjectName(one->f_name());
        line->Get<Text>("Text").setText(TextOf(one->f_NextTitleName()));
        line->Get<Button>({}).SetClick([this, &view, one] {
            SetChoiceNextTitle(view, *one);
            Read(view, *one);
        });
    }
    if (!subPage) return;
    SetChoiceNextTitle(view, *subPage);
    Read(view, *subPage);
}

void GameHelpViewModel::Read(GameHelpUIView& view, const BG_NextTitle& subPage) {
    const QString plain = subPage.f_Description() ? subPage.f_Description()->LocalizedValue() : subPage.f_name();
    QString text = WithSprites(plain, QStringLiteral("gamehelp_4_29.asset"));
    if (text != plain) text.replace(u'\n', QStringLiteral("<br>"));
    view.Description->setText(text);
    // A page without a picture keeps the one before.
    if (!subPage.f_ImageName().isEmpty()) view.DescriptionImage->Show(pool.TakeAsset<Sprite>(subPage.f_ImageName()));
    view.Page->SetOffset(0);
}

void GameHelpViewModel::RemoveAllChildren(Node& list) {
    // Not given back: they would come again where they lay, in a book of another size.
    for (Node* child : list.Children()) {
        child->SetActive(false);
        child->Destroy();
    }
}

void GameHelpViewModel::SetChoiceTitle(GameHelpUIView& view, const BG_GameHelp& page) {
    for (Node* button : view.TitleNameList->Children()) {
        const bool isChosen = button->Name() == page.f_name();
        if (isChosen) button->Get<Text>("Text").setText(TextOf(page.f_TitleName()));
        button->Get("Text").SetActive(isChosen);
        button->Get("Image").SetActive(isChosen);
        button->Get<Picture>("ima").Show(pool.TakeAsset<Sprite>(
            isChosen ? QStringLiteral("Help_img_menuicon01_h.png") : QStringLiteral("Help_img_menuicon01_n.png")));
    }
}

void GameHelpViewModel::SetChoiceNextTitle(GameHelpUIView& view, const BG_NextTitle& subPage) {
    for (Node* line : view.NextTitleNameList->Children())
        line->Get<Picture>({}).Show(pool.TakeAsset<Sprite>(line->Name() == subPage.f_name()
                                                               ? QStringLiteral("Help_btn_submenu_h.png")
                                                               : QStringLiteral("Help_btn_submenu_n.png")));
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
