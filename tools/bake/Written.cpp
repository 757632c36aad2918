#include "tools/bake/Written.h"

#include <QFile>
#include <algorithm>

#include "engine/kernel/Log.h"

namespace Tessaryn::Oathvane::Baking {

Written Written::List(std::vector<Written> items, Place place) {
    Written list;
    list.kind = Kind::List;
    list.items = std::move(items);
    list.place = std::move(place);
    return list;
}

Written Written::Map(Place place) {
    Written map;
    map.kind = Kind::Map;
    map.place = std::move(place);
    return map;
}

/// The value in which another one stands.
struct Written::Around {
    const YAML::Node& node;
    const Around* further;
};

Written Written::Convert(const YAML::Node& node, const QString& file, const Around* around) {
    const Place place{file, node.Mark().line + 1};
    for (const Around* outer = around; outer; outer = outer->further)
        if (node.is(outer->node)) throw Fault(QStringLiteral("%1: this value contains itself").arg(place.Text()));
    const Around here{node, around};
    Written written;
    if (node.IsScalar())
        written = Written(QString::fromStdString(node.Scalar()), place);
    else if (node.IsSequence()) {
        written = List({}, place);
        for (const auto& item : node) written.items.push_back(Convert(item, file, &here));
    } else if (node.IsMap()) {
        written = Map(place);
        for (const auto& field : node) {
            const QString name = QString::fromStdString(field.first.Scalar());
            const Place keyPlace{file, field.first.Mark().line + 1};
            if (const Written* before = written.Find(name))
                throw Fault(QStringLiteral("%1: \"%2\" stands here twice, first at %3")
                                .arg(keyPlace.Text(), name, before->Where().Text()));
            // "{en: Lose 2, draw a card}" would end with the comma.
            if (field.second.IsNull() && name.contains(u' '))
                throw Fault(QStringLiteral("%1: \"%2\" stands alone; a text with a comma must stand in quotes")
                                .arg(keyPlace.Text(), name));
            written.fields.push_back({name, Convert(field.second, file, &here), keyPlace});
        }
    }
    written.place = place;
    written.node = std::make_shared<const YAML::Node>(node);
    return written;
}

Written Written::ReadFile(const QString& path, const QString& shownAs) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly)) throw Fault(QStringLiteral("can't read ") + path);
    try {
        return Convert(YAML::Load(file.readAll().toStdString()), shownAs, nullptr);
    } catch (const YAML::Exception& error) {
        throw Fault(QStringLiteral("%1:%2: %3 (does a text hold one of : ? # , { } [ ] without standing in quotes?)")
                        .arg(shownAs)
                        .arg(error.mark.line + 1)
                        .arg(error.msg.c_str()));
    }
}

const Written* Written::Find(QAnyStringView name) const {
    const auto found = std::find_if(fields.begin(), fields.end(),
                                    [&](const Field& field) { return QAnyStringView::equal(field.name, name); });
    return found == fields.end() ? nullptr : &found->value;
}

Written* Written::Find(QAnyStringView name) {
    return const_cast<Written*>(std::as_const(*this).Find(name));
}

Written Written::Take(QAnyStringView name) {
    const auto found = std::find_if(fields.begin(), fields.end(),
                                    [&](const Field& field) { return QAnyStringView::equal(field.name, name); });
    if (found == fields.end()) return {};
    Written taken = std::move(found->value);
    fields.erase(found);
    return taken;
}

void Written::Set(const QString& name, Written value) {
    if (Written* found = Find(name))
        *found = std::move(value);
    else
        fields.push_back({name, value, value.place});
}

std::vector<Written> Written::AsList() const {
    if (IsNothing()) return {};
    return IsList() ? items : std::vector<Written>{*this};
}

QString Written::Text() const {
    QStringList parts;
    switch (kind) {
        case Kind::Nothing:
            return QStringLiteral("nothing");
        case Kind::Word:
            return word;
        case Kind::List:
            for (const Written& item : items) parts += item.Text();
            return QLatin1Char('[') + parts.join(QLatin1String(", ")) + QLatin1Char(']');
        case Kind::Map:
            for (const Field& field : fields) parts += field.name + QLatin1String(": ") + field.value.Text();
    }
    return QLatin1Char('{') + parts.join(QLatin1String(", ")) + QLatin1Char('}');
}

}  // namespace Tessaryn::Oathvane::Baking
