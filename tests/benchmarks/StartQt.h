#pragma once
#include <QGuiApplication>

/// For measurements that need a window or the folder of the program. Any number of them may call it.
inline void StartQt() {
    static int count = 1;
    static char name[] = "benchmarks";
    static char* words[] = {name, nullptr};
    if (!qApp) new QGuiApplication(count, words);
}
