#pragma once
#include <memory>

#include "engine/entities/System.h"
#include "shell/UIManager.h"
#include "shell/ViewBase.h"

namespace Tessaryn {

/// What all view models have in common; screens derive from `ViewModelBase` below.
class ViewModelCore : public ISetupSystem, public ITeardownSystem {
public:
    GroupRule GetGroup() const override;
    void Setup(Entity& entity) final;
    /// A newer screen of this name may have been set up already: use what it is given, not the fields.
    void Teardown(Entity& entity) override;

    const QString& UIName() const { return uiName; }

protected:
    ViewModelCore(QString uiName, UIManager& uiManager) : uiManager(uiManager), uiName(std::move(uiName)) {}

    UIManager& uiManager;

private:
    virtual std::unique_ptr<ModelBase> MakeModel() = 0;
    virtual ViewBase& AddView(Entity& entity) = 0;
    virtual ViewBase* FindView(Entity& entity) = 0;
    virtual void CallSetupModel(ViewBase& view) = 0;
    virtual void CallSetupEvents(ViewBase& view) = 0;
    virtual void CallOnEnable(ViewBase& view) = 0;
    virtual void CallOnDisable(ViewBase& view) = 0;
    virtual void CallUnInitialize(ViewBase& view) = 0;
    void SetUp(Entity& entity);
    void Reinit(ViewBase& view);
    /// A fault on the way to being shown costs the screen, and no more.
    void Show(Entity& entity, const std::function<void()>& steps);
    void Hide(ViewBase& view);

    QString uiName;
};

/// What a screen does. A screen is three things side by side, named as it is opened:
///
///     // StoreUI.prefab                                                       StoreUI.qml: the look
///     import QtQuick
///     import Oathvane.Canvas
///     import Oathvane.Look
///     Item {
///         objectName: "StoreUI"; anchors.fill: parent
///         GoldButton { objectName: "BackBtn"; text: qsTr("Back") }
///     }
///
///     class StoreUIView : public ViewBase {                                    the parts, found by name
///     public:
///         Part<Button> Back{*this, "BackBtn"};
///     };
///
///     class StoreUIViewModel : public ViewModelBase<EmptyModel, StoreUIView> { what happens
///     public:
///         StoreUIViewModel(UIManager& uiManager, StoreDataService& store)      anything that a scope can give
///             : ViewModelBase("StoreUI", uiManager), store(store) {}
///
///     protected:
///         void SetupEvents(StoreUIView& view) override {
///             ViewModelBase::SetupEvents(view);
///             view.Disposables += view.Back->OnClick([this] { uiManager.HideUI(); });
///         }
///     };
///
/// Then name the view model in the class list of its area. Its methods are called in this order:
///
///     once for each screen   SetupModel
///     at every show          SetupEvents, the animation "Open" starts, OnEnable
///     at every hide          OnDisable, which ends all that sits in `view.Disposables`
///     when it closes         the animation "Close", UnInitialize
template <class ModelType, class ViewType>
class ViewModelBase : public ViewModelCore {
protected:
    ViewModelBase(QString uiName, UIManager& uiManager) : ViewModelCore(std::move(uiName), uiManager) {}

    virtual void SetupModel(ViewType&, ModelType&) {}
    /// The default brings the permanent screens to the front, hidden ones too; call it first.
    virtual void SetupEvents(ViewType&) { uiManager.ShowPermanent(); }
    virtual void OnEnable(ViewType&, ModelType&) {}
    virtual void OnDisable(ViewType& view, ModelType&) { view.Unbind(); }
    virtual void UnInitialize(ViewType&) {}

    /// The view of the screen that is there, or none.
    ViewType* CurrentView() const {
        Entity* screen = uiManager.GetUI(UIName());
        return screen ? screen->Find<ViewType>() : nullptr;
    }

private:
    static ModelType& ModelOf(ViewBase& view) { return static_cast<ModelType&>(view.Model()); }

    std::unique_ptr<ModelBase> MakeModel() final { return std::make_unique<ModelType>(); }
    ViewBase& AddView(Entity& entity) final { return entity.Add<ViewType>(); }
    ViewBase* FindView(Entity& entity) final { return entity.Find<ViewType>(); }
    void CallSetupModel(ViewBase& view) final { SetupModel(static_cast<ViewType&>(view), ModelOf(view)); }
    void CallSetupEvents(ViewBase& view) final { SetupEvents(static_cast<ViewType&>(view)); }
    void CallOnEnable(ViewBase& view) final { OnEnable(static_cast<ViewType&>(view), ModelOf(view)); }
    void CallOnDisable(ViewBase& view) final { OnDisable(static_cast<ViewType&>(view), ModelOf(view)); }
    void CallUnInitialize(ViewBase& view) final { UnInitialize(static_cast<ViewType&>(view)); }
};

}  // namespace Tessaryn
