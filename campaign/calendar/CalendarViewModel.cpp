#include "campaign/calendar/CalendarViewModel.h"

#include <QLocale>

#include "run/Run.h"
#include "run/camp/CampService.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::World::UI {

using Project::Services::CampService;
namespace Run = Battlefield::Run;

namespace {

constexpr double OtherDays = 0.5;  // how much of a date is seen that isn't chosen

}  // namespace

CalendarCellUnit::CalendarCellUnit(Node& cell, int day)
    : Day(day),
      Toggle(&cell.Get<Tessaryn::Toggle>({})),
      Cell(&cell),
      BG(&cell.Get<Picture>("BG")),
      DataBoard(&cell.Get<Picture>({})),
      canvasGroup(&cell.Get("DataBoard")),
      Data(&cell.Get<Text>("DataBoard/Date")),
      BossWarning(&cell.Get("DataBoard/BossWarning")),
      Doctor(&cell.Get("DataBoard/Doctor")),
      Trader(&cell.Get("DataBoard/Trader")),
      Tutor(&cell.Get("DataBoard/Tutor")),
      Mercenary(&cell.Get("DataBoard/Mercenary")),
      HighLightBorad(&cell.Get("HighLightBoard")) {}

void CalendarViewModel::SetupModel(CalendarView& view, CalendarModel& model) {
    ViewModelBase::SetupModel(view, model);
    LoadLooks(model);
    view.ViewBindingDisposables += view.Mask->OnClick([&] { Close(view, model); });
    view.ViewTasks.Run(CreateCalendarCells(view, model));
}

void CalendarViewModel::SetupEvents(CalendarView& view) {
    ViewModelBase::SetupEvents(view);
    view.Disposables +=
        view.InfomationBtn->OnClick([&panel = *view.InfomationPanel] { panel.SetActive(!panel.IsActive()); });
}

void CalendarViewModel::LoadLooks(CalendarModel& model) {
    const auto board = [this](const char* name) {
        return pool.TakeAsset<Sprite>(QStringLiteral("Calendar.spriteatlas[Newcalendar_btn_dateboard%1]").arg(name));
    };
    // Those of chosen and past days have changed their numbers.
    model.HasVisitor = {board("02_n"), board("01_h"), board("01_d")};
    model.NoneVisitor = {board("01_n"), board("02_h"), board("02_d")};
    model.Material = pool.TakeAsset<Tessaryn::Material>(QStringLiteral("CalendarShader.mat"));
}

Task<> CalendarViewModel::CreateCalendarCells(CalendarView& view, CalendarModel& model) {
    model.NowDate = Run::BasicData().f_Date();
    model.Chapter = Run::ChapterOf(model.NowDate);
    const auto [number, before, last] = model.Chapter;
    view.ControlLineUP->SetActive(last - before > 6);
    view.ControlLineDown->SetActive(last - before > 3);
    for (int day = before + 1; day <= last; ++day) {
        Node* cell = co_await pool.Take(QStringLiteral("CalendarCell.prefab"), view.CalenderContent);
        if (!cell) co_return;
        model.Units.emplace_back(*cell, day);
    }
    FadeEdges(model);
    model.PrefabInitCompleted = true;
    UpdateData(view, model);
}

void CalendarViewModel::FadeEdges(const CalendarModel& model) {
    constexpr int columns = 3;
    constexpr double aside = 0.3, down = 0.5;
    const int count = int(model.Units.size());
    for (int i = 0; i < count; ++i) {
        const int column = i % columns;
        const bool isInLastRow = i / columns == (count - 1) / columns;
        if (column == 1 && !isInLastRow) continue;
        Picture& lines = *model.Units[i].BG;
        lines.SetMaterial(model.Material);
        lines.SetValue("_LXPos", column == 0 ? aside : 0);
        lines.SetValue("_RXPos", column == columns - 1 ? aside : 0);
        lines.SetValue("_BYPos", isInLastRow ? down : 0);
        lines.SetValue("_HYPos", 0);
    }
}

void CalendarViewModel::UpdateData(CalendarView& view, CalendarModel& model) {
    view.ChapterName->setText(FormatText(LanguageRows::Chapter->LocalizedValue(), model.Chapter.Number));
    for (const CalendarCellUnit& unit : model.Units) {
        const int place = unit.Day - model.Chapter.Before;
        QQuickItem& cell = unit.Cell->Item();
        cell.setProperty("place", place - 1);
        cell.setProperty("past", unit.Day < model.NowDate);
        cell.setProperty("now", unit.Day == model.NowDate);
        unit.Data->setText(QStringLiteral("%1-%2").arg(model.Chapter.Number).arg(place));

        const QList<CampType> visitors = CampService::VisitorsOn(unit.Day);
        const DateBoard& board = visitors.isEmpty() ? model.NoneVisitor : model.HasVisitor;
        unit.DataBoard->Show(unit.Day < model.NowDate ? board.disabled : board.normal);
        unit.Doctor->SetActive(visitors.contains(CampType::Doctor));
        unit.Trader->SetActive(visitors.contains(CampType::Trader));
        unit.Tutor->SetActive(visitors.contains(CampType::Tutor));
        unit.Mercenary->SetActive(visitors.contains(CampType::Mercenary));
        if (CampService::isBoss(unit.Day)) unit.BossWarning->SetActive(true);

        unit.Toggle->setProperty("interactable", unit.Day >= model.NowDate);
        unit.canvasGroup->Item().setOpacity(OtherDays);
        view.ViewBindingDisposables += unit.Toggle->OnChange([&view, &board, unit](bool isOn) {
            unit.DataBoard->Show(isOn ? board.selected : board.normal);
            unit.canvasGroup->Item().setOpacity(isOn ? 1 : OtherDays);
            unit.HighLightBorad->SetActive(isOn);
            if (isOn) UpdateCalendarInfo(view, unit.Day);
        });
        if (unit.Day == model.NowDate) unit.Toggle->SetOn(true);
    }
    model.DataInitCompleted = true;
}

void CalendarViewModel::UpdateCalendarInfo(CalendarView& view, int day) {
    const QList<CampType> visitors = CampService::VisitorsOn(day);
    QStringList names;
    const auto add = [&](CampType who, const BG_RoleLocalzation& name) {
        if (visitors.contains(who)) names += name.LocalizedValue();
    };
    add(CampType::Doctor, *RoleLocalzationRows::DoctorName);
    add(CampType::Trader, *RoleLocalzationRows::TraderName);
    add(CampType::Tutor, *RoleLocalzationRows::TutorName);
    add(CampType::Mercenary, *RoleLocalzationRows::MercenaryName);
    // The clerk lives there.
    if (names.isEmpty()) return view.CalenderText->setText(LanguageRows::NoVisitors->LocalizedValue());
    view.CalenderText->setText(LanguageRows::Visitors->LocalizedValue() + QLocale().createSeparatedList(names));
}

void CalendarViewModel::Close(CalendarView& view, CalendarModel& model) {
    for (const CalendarCellUnit& unit : model.Units)
        if (model.DataInitCompleted && unit.Day == model.NowDate) unit.Toggle->SetOn(true);
    view.InfomationPanel->SetActive(false);
    uiManager.RemovePermanentTopUI(UIName());
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
