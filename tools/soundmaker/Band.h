#pragma once
#include <string>
#include <vector>

#include "tools/soundmaker/Wave.h"

/// What a player of an instrument is told, and when.
struct Cue {
    enum Kind { NoteOff, Control, Program, Bend, NoteOn };  // of two at one time, the earlier in this list comes first
    double seconds;
    Kind kind;
    int channel;
    int number = 0;
    int value = 0;
};

/// A hall of sampled instruments.
class Band {
public:
    explicit Band(std::string soundfont) : soundfont(std::move(soundfont)) {}

    /// Channel 9 holds the drums, as everywhere.
    Wave Play(std::vector<Cue> cues, double seconds, bool inHall) const;

private:
    std::string soundfont;
};
