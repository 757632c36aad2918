#pragma once
#include <QList>
#include <QString>

#include "engine/database/Schema.h"

namespace Tessaryn::Oathvane {

/// tables/schema.txt as it is written.
struct SchemaFile {
    struct Member {
        QString name;
        int value;
    };
    struct Enumeration {
        QString name;
        QList<Member> members;
    };
    struct Field {
        QString name;
        FieldKind kind;
        QString target;  ///< the related table, or the enumeration (of a hashtable: of its keys)
        FieldKind keys = FieldKind::Int;
        FieldKind values = FieldKind::Int;
        QString note;
        bool isOwnerLink = false;
    };
    struct Table {
        QString name;
        TableKind kind;
        QString owner;
        bool isSaved;
        QList<Field> fields;
    };
    /// How much of everything there is.
    struct Totals {
        int tables = 0, fields = 0, enumerations = 0;
        int relationLists = 0;
        int references = 0, referencedTables = 0;  ///< fields that refer to rows of a table, but owner links
    };

    QList<Enumeration> enumerations;
    QList<Table> tables;

    /// A fault that names the line when the schema contradicts itself.
    static SchemaFile Read(const QString& text);

    /// -1 when there is none.
    int TableNumber(const QString& name) const;
    Totals Count() const;
};

}  // namespace Tessaryn::Oathvane
