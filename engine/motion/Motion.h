#pragma once
#include <QEasingCurve>
#include <QPointer>
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace Tessaryn::Detail {

/// What stands behind a tween or a sequence: something with a length that can show any moment of itself.
class Motion {
public:
    virtual ~Motion() = default;

    /// Shows the moment so many seconds after the beginning; moments only go forward.
    void GoTo(double time);
    /// Shows the last moment and is over.
    void JumpToEnd(bool tells);
    void Kill();
    /// It can run again, from where it began the first time.
    void Rewind();

    /// With everything: delay and repeats.
    double Length() const;
    bool IsOver() const { return over; }
    /// What it moves has gone: it ends without a word.
    virtual bool HasLostObject() const { return false; }

    double delay = 0;
    int times = 1;  // -1: for ever
    bool andBack = false;
    bool paused = false;
    bool owned = false;  // by a sequence, which moves it
    QEasingCurve easing{QEasingCurve::OutQuad};
    std::vector<std::function<void()>> ends;

    std::int64_t born = 0;
    double time = 0;

protected:
    virtual double PassLength() const = 0;
    virtual void Begin() {}
    /// `at` lies between 0 and the length of a pass.
    virtual void Show(double at) = 0;
    /// A pass is over and another one begins.
    virtual void Again() {}
    /// The last moment, when it is not reached but jumped to.
    virtual void Skip() { ShowEndOf(times - 1); }
    /// However it ended.
    virtual void Leave() {}

private:
    void ShowEndOf(std::int64_t which) { Show(andBack && which % 2 != 0 ? 0 : PassLength()); }
    void End(bool tells);

    bool begun = false;
    bool over = false;
    std::int64_t pass = 0;
};

/// One value of one object.
class ValueChange : public Motion {
public:
    ValueChange(QObject& object, double seconds) : object(&object), seconds(seconds) {}

    std::function<void()> begin;
    std::function<void(double share)> show;  // 0 to 1, eased
    std::function<void()> leave;

    const QObject* Object() const { return object; }
    bool HasLostObject() const override { return !object; }

protected:
    double PassLength() const override { return seconds; }
    void Begin() override {
        if (begin) begin();
    }
    void Show(double at) override { show(seconds > 0 ? easing.valueForProgress(at / seconds) : 1); }
    void Leave() override {
        if (leave && object) leave();
    }

private:
    QPointer<QObject> object;
    double seconds;
};

/// Motions and actions, each at its time.
class TimeLine : public Motion {
public:
    void Add(double at, std::shared_ptr<Motion> motion);
    void Add(double at, std::function<void()> action);

    double lastStart = 0;
    double end = 0;

    /// All of it: its actions were meant for that, too.
    bool HasLostObject() const override;

protected:
    double PassLength() const override { return end; }
    void Show(double at) override;
    void Again() override;
    void Skip() override;
    void Leave() override;

private:
    struct Entry {
        double at;
        std::shared_ptr<Motion> motion;
        std::function<void()> action;
        bool done = false;
    };
    void Insert(Entry entry);

    std::vector<Entry> entries;  // by time
};

}  // namespace Tessaryn::Detail
