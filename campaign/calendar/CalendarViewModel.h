#pragma once
#include "campaign/calendar/CalendarView.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "run/days/Chapters.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// One day of the calendar.
struct CalendarCellUnit {
    CalendarCellUnit(Node& cell, int day);

    int Day;
    Tessaryn::Toggle* Toggle;
    Node* Cell;
    Picture* BG;
    Picture* DataBoard;  ///< lies under the date
    Node* canvasGroup;   ///< the date and its signs
    Text* Data;
    Node* BossWarning;
    Node* Doctor;
    Node* Trader;
    Node* Tutor;
    Node* Mercenary;
    Node* HighLightBorad;
};

/// The board under a date.
struct DateBoard {
    SpriteRef normal;
    SpriteRef selected;
    SpriteRef disabled;
};

class CalendarModel : public ModelBase {
public:
    DateBoard HasVisitor;
    DateBoard NoneVisitor;
    MaterialRef Material;
    std::vector<CalendarCellUnit> Units;
    bool PrefabInitCompleted = false;  ///< all days are there
    bool DataInitCompleted = false;    ///< and show what they bring
    int NowDate = 0;
    Battlefield::Run::Chapter Chapter;
};

/// The days of the running chapter: which have passed, who visits the camp on each, and where its champion waits.
class CalendarViewModel : public ViewModelBase<CalendarModel, CalendarView> {
public:
    CalendarViewModel(AddressableAssetPool& pool, UIManager& uiManager)
        : ViewModelBase("CalendarUI", uiManager), pool(pool) {}

protected:
    void SetupModel(CalendarView& view, CalendarModel& model) override;
    void SetupEvents(CalendarView& view) override;

private:
    void LoadLooks(CalendarModel& model);
    Task<> CreateCalendarCells(CalendarView& view, CalendarModel& model);
    /// The lines between the days end in nothing at the edges of the sheet.
    static void FadeEdges(const CalendarModel& model);
    void UpdateData(CalendarView& view, CalendarModel& model);
    static void UpdateCalendarInfo(CalendarView& view, int day);
    void Close(CalendarView& view, CalendarModel& model);

    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
