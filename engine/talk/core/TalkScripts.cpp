#include "engine/talk/core/TalkScripts.h"

#include <cstring>
#include <lua.hpp>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

constexpr std::size_t mostBytes = 512 * 1024;
constexpr int mostSteps = 20'000;

// What scripts know. Some functions of the libraries loop inside C, where no limit of steps reaches them: they get
// limits of their own.
constexpr const char* fences = R"(
    local known = {assert = 1, error = 1, ipairs = 1, next = 1, pairs = 1, select = 1, tonumber = 1, tostring = 1,
                   type = 1, math = 1, table = 1, string = 1}
    local all = _G
    for name in pairs(all) do
        if not known[name] then all[name] = nil end
    end
    for _, name in ipairs {"find", "match", "gmatch", "gsub", "dump"} do string[name] = nil end
    math.random, math.randomseed = nil, nil
    Variable = {}

    local rep, move, unpack = string.rep, table.move, table.unpack
    string.rep = function(text, times, between)
        if #text + #(between or "") == 0 then return "" end
        return rep(text, times, between)
    end
    table.move = function(from, first, last, at, into)
        assert(last - first < 10000, "too much to move")
        return move(from, first, last, at, into)
    end
    table.unpack = function(list, first, last)
        assert((last or #list) - (first or 1) < 200, "too much to unpack")
        return unpack(list, first, last)
    end
)";

void Stop(lua_State* lua, lua_Debug*) {
    luaL_error(lua, "it takes too long");
}

/// The memory of scripts. Only they are limited in it: the game itself must never run out.
struct Purse {
    static Purse& Of(lua_State* lua) {
        void* purse = nullptr;
        lua_getallocf(lua, &purse);
        return *static_cast<Purse*>(purse);
    }
    static void* Allocate(void* owner, void* block, std::size_t before, std::size_t after) {
        auto& purse = *static_cast<Purse*>(owner);
        if (!block) before = 0;
        if (after == 0) {
            std::free(block);
            purse.bytes -= before;
            return nullptr;
        }
        if (purse.isLimited && after > before && purse.bytes - before + after > mostBytes) return nullptr;
        void* moved = std::realloc(block, after);
        if (moved) purse.bytes += after - before;
        return moved;
    }

    std::size_t bytes = 0;
    bool isLimited = false;
};

/// What a game's function gave back, without anything that an error of Lua would have to clean up.
struct PlainResult {
    enum { Nothing, Flag, Number, Failure } kind = Nothing;
    double value = 0;
};

PlainResult CallGuarded(const TalkScripts::Function& function, const char* argument) noexcept {
    try {
        const TalkScripts::Result result = function(QString::fromUtf8(argument ? argument : ""));
        if (const bool* flag = std::get_if<bool>(&result)) return {PlainResult::Flag, double(*flag)};
        if (const double* number = std::get_if<double>(&result)) return {PlainResult::Number, *number};
        return {};
    } catch (const std::exception& error) {
        LogError(QString::fromUtf8(error.what()));
        return {PlainResult::Failure, 0};
    }
}

int CallGame(lua_State* lua) {
    const auto* function = static_cast<const TalkScripts::Function*>(lua_touserdata(lua, lua_upvalueindex(1)));
    const char* argument = lua_gettop(lua) > 0 ? luaL_tolstring(lua, 1, nullptr) : nullptr;
    Purse& purse = Purse::Of(lua);
    // No error of Lua may pass through the game's own functions, which set variables.
    const bool wasLimited = std::exchange(purse.isLimited, false);
    const PlainResult result = CallGuarded(*function, argument);
    purse.isLimited = wasLimited;
    switch (result.kind) {
        case PlainResult::Nothing:
            return 0;
        case PlainResult::Flag:
            lua_pushboolean(lua, result.value != 0);
            return 1;
        case PlainResult::Number:
            if (result.value == double(lua_Integer(result.value)))
                lua_pushinteger(lua, lua_Integer(result.value));
            else
                lua_pushnumber(lua, result.value);
            return 1;
        case PlainResult::Failure:
            break;
    }
    return luaL_error(lua, "a function of the game failed");
}

int Furnish(lua_State* lua) {
    luaL_requiref(lua, LUA_GNAME, luaopen_base, 1);
    luaL_requiref(lua, LUA_MATHLIBNAME, luaopen_math, 1);
    luaL_requiref(lua, LUA_TABLIBNAME, luaopen_table, 1);
    luaL_requiref(lua, LUA_STRLIBNAME, luaopen_string, 1);
    lua_settop(lua, 0);
    if (luaL_loadbufferx(lua, fences, std::strlen(fences), "=fences", "t") != LUA_OK) return lua_error(lua);
    lua_call(lua, 0, 0);
    return 0;
}

}  // namespace

struct TalkScripts::Machine {
    Machine() : lua(lua_newstate(&Purse::Allocate, &purse)) {
        if (!lua) throw Fault(QStringLiteral("there is no memory for scripts"));
    }
    ~Machine() { lua_close(lua); }

    Purse purse;
    lua_State* lua;
};

TalkScripts::TalkScripts() {
    Renew();
}
TalkScripts::~TalkScripts() = default;

void TalkScripts::Renew() {
    machine = std::make_unique<Machine>();
    lua_State* lua = machine->lua;
    lua_pushcfunction(lua, Furnish);
    if (lua_pcall(lua, 0, 0, 0) != LUA_OK) throw Fault(QString::fromUtf8(lua_tostring(lua, -1)));
    for (auto& [name, function] : functions) {
        lua_pushlightuserdata(lua, &function);
        lua_pushcclosure(lua, CallGame, 1);
        lua_setglobal(lua, name.constData());
    }
}

void TalkScripts::Register(const QString& name, Function function) {
    auto& kept = functions[name.toUtf8()] = std::move(function);
    lua_pushlightuserdata(machine->lua, &kept);
    lua_pushcclosure(machine->lua, CallGame, 1);
    lua_setglobal(machine->lua, name.toUtf8().constData());
}

bool TalkScripts::Call(const QString& code, const QString& where, int results) {
    lua_State* lua = machine->lua;
    const QByteArray source = code.toUtf8();
    lua_sethook(lua, Stop, LUA_MASKCOUNT, mostSteps);
    machine->purse.isLimited = true;
    int state = luaL_loadbufferx(lua, source.constData(), std::size_t(source.size()), "=script", "t");
    if (state == LUA_OK) state = lua_pcall(lua, 0, results, 0);
    machine->purse.isLimited = false;
    lua_sethook(lua, nullptr, 0, 0);
    if (state == LUA_OK) return true;

    const char* mistake = lua_tostring(lua, -1);
    LogError(QStringLiteral("%1: \"%2\" failed: %3").arg(where, code, QString::fromUtf8(mistake ? mistake : "?")));
    lua_settop(lua, 0);
    // What it left behind may be all the memory that there is.
    if (state == LUA_ERRMEM) Renew();
    return false;
}

bool TalkScripts::Run(const QString& script, const QString& where) {
    return script.isEmpty() || Call(script, where, 0);
}

bool TalkScripts::Holds(const QString& condition, const QString& where, bool* hasFailed) {
    if (condition.isEmpty()) return true;
    if (!Call(QStringLiteral("return ") + condition, where, 1)) {
        if (hasFailed) *hasFailed = true;
        return false;
    }
    const bool holds = lua_toboolean(machine->lua, -1);
    lua_settop(machine->lua, 0);
    return holds;
}

QString TalkScripts::MistakeIn(const QString& code, bool isCondition) {
    lua_State* lua = machine->lua;
    const QByteArray source = ((isCondition ? QStringLiteral("return ") : QString()) + code).toUtf8();
    const int state = luaL_loadbufferx(lua, source.constData(), std::size_t(source.size()), "=script", "t");
    const QString mistake = state == LUA_OK ? QString() : QString::fromUtf8(lua_tostring(lua, -1));
    lua_settop(lua, 0);
    return mistake;
}

void TalkScripts::SetVariable(const QString& name, Result value) {
    lua_State* lua = machine->lua;
    const int top = lua_gettop(lua);
    if (lua_getglobal(lua, "Variable") != LUA_TTABLE) {
        lua_newtable(lua);
        lua_pushvalue(lua, -1);
        lua_setglobal(lua, "Variable");
    }
    if (const bool* flag = std::get_if<bool>(&value))
        lua_pushboolean(lua, *flag);
    else if (const double* number = std::get_if<double>(&value))
        lua_pushnumber(lua, *number);
    else
        lua_pushnil(lua);
    lua_setfield(lua, -2, name.toUtf8().constData());
    lua_settop(lua, top);
}

TalkScripts::Result TalkScripts::Variable(const QString& name) {
    lua_State* lua = machine->lua;
    const int top = lua_gettop(lua);
    Result value;
    if (lua_getglobal(lua, "Variable") != LUA_TTABLE)
        lua_pushnil(lua);
    else
        lua_getfield(lua, -1, name.toUtf8().constData());
    if (lua_isboolean(lua, -1))
        value = bool(lua_toboolean(lua, -1));
    else if (lua_isnumber(lua, -1))
        value = double(lua_tonumber(lua, -1));
    lua_settop(lua, top);
    return value;
}

bool TalkScripts::IsSet(const QString& name) {
    const Result value = Variable(name);
    const bool* flag = std::get_if<bool>(&value);
    return flag && *flag;
}

}  // namespace Tessaryn
