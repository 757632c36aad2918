#pragma once
#include <QQmlListProperty>

#include "engine/canvas/widgets/Buttons.h"

namespace Tessaryn {

/// One tab of a bar: its word, its sign, and what it lets through.
class TabIconsFilter : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString text MEMBER Text)
    Q_PROPERTY(QString icon MEMBER Icon)
    Q_PROPERTY(int filterGroupId MEMBER FilterGroupId)

public:
    using QObject::QObject;
    QString Text;
    QString Icon;
    int FilterGroupId = 0;
};

/// A tab bar that filters a list. Its buttons take word and sign from its tabs:
///
///     Row {
///         objectName: "Filters"
///         TabsIconsFilter {
///             TabIconsFilter { text: qsTr("Attacks"); icon: "sword"; filterGroupId: 1 }
///             TabIconsFilter { text: qsTr("Skills"); icon: "shield"; filterGroupId: 2 }
///         }
///         TabButton {} TabButton {}
///     }
class TabsIconsFilter : public ToggleGroup {
    Q_OBJECT
    Q_PROPERTY(QQmlListProperty<Tessaryn::TabIconsFilter> tabs READ Tabs)
    Q_CLASSINFO("DefaultProperty", "tabs")

public:
    using ToggleGroup::ToggleGroup;

    const QList<TabIconsFilter*>& TabObjects() const { return tabObjects; }
    /// The tab that is chosen, or none.
    const TabIconsFilter* ChosenTab() const;
    /// Gives a button the looks of that tab; a fault when there is none.
    void SetButtonData(Node& button, int index);
    /// What is seen of that tab while it is chosen, and while it isn't: one button that changes its looks. Both none
    /// when there is no such button.
    std::pair<Node*, Node*> GetTabIconButton(int index) const;

protected:
    void Created() override;

private:
    QQmlListProperty<TabIconsFilter> Tabs() { return {this, &tabObjects}; }
    std::vector<Toggle*> Buttons() const { return Object().All<Toggle>(); }

    QList<TabIconsFilter*> tabObjects;
};

}  // namespace Tessaryn
