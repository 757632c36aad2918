#pragma once
#include "campaign/camp/formation/FormationView.h"
#include "run/camp/CampDeeds.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// Who fights, and where: the player drags mates between the places of the line and the box of those who travel along.
/// Every drop counts at once, and the screen is filled anew from the run.
class FormationViewModel : public ViewModelBase<EmptyModel, FormationView> {
public:
    FormationViewModel(UIManager& uiManager, Scene& scene, Canvas& canvas, EventBus& events,
                       AddressableAssetPool& pool);

    static void RemoveAllChildren(Node& object) {
        for (Node* child : object.Children()) child->Destroy();
    }

protected:
    void SetupModel(FormationView& view, EmptyModel& model) override;
    void OnEnable(FormationView& view, EmptyModel& model) override;
    void OnDisable(FormationView& view, EmptyModel& model) override;

private:
    void ReSet(FormationView& view);
    void SetBoxTeamList(FormationView& view);
    void SetTeamList(FormationView& view);
    void PlaceFigures(FormationView& view);
    /// Somebody has come to a place of the line, 1 to 4.
    void ShowFigure(FormationView& view, int place, const BG_BasicRole* look, int hp, int maxHp);
    void ShowLight(FormationView& view, int place, bool isBright);
    void StartDrag(FormationView& view, BG_Mates& mate, Node* card, Node* boxPlace);
    void Drop(FormationView& view);

    Scene& scene;
    Canvas& canvas;
    EventBus& events;
    AddressableAssetPool& pool;
    std::vector<ClipRef> anis;  // of all who can be carried, so that nobody waits for his figure
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
