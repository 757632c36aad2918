<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>LoginUI</name>
    <message>
        <source>Two realms aflame · one banner sworn</source>
        <translation>两境烽烟 · 一旗为誓</translation>
    </message>
    <message>
        <source>Log in</source>
        <translation>登录</translation>
    </message>
    <message>
        <source>Enter the borderland</source>
        <translation>踏入边境</translation>
    </message>
    <message>
        <source>Play as a guest</source>
        <translation>游客进入</translation>
    </message>
    <message>
        <source>Log out</source>
        <translation>登出</translation>
    </message>
    <message>
        <source>Please accept the agreement first</source>
        <translation>请先同意协议</translation>
    </message>
    <message>
        <source>Ages</source>
        <translation>适龄</translation>
    </message>
    <message>
        <source>Understood</source>
        <translation>知道了</translation>
    </message>
    <message>
        <source>Log out?</source>
        <translation>要登出吗？</translation>
    </message>
    <message>
        <source>Your journey stays on this device. You can come back to it whenever you like.</source>
        <translation>征途留在这台设备上，随时可以回来继续。</translation>
    </message>
    <message>
        <source>Stay</source>
        <translation>留下</translation>
    </message>
    <message>
        <source>Asking the store …</source>
        <translation>正在询问商店……</translation>
    </message>
</context>
<context>
    <name>LogoScene</name>
    <message>
        <source>Two realms aflame · one banner sworn</source>
        <translation>两境烽烟 · 一旗为誓</translation>
    </message>
</context>
<context>
    <name>OpenGameUI</name>
    <message>
        <source>Two realms aflame · one banner sworn</source>
        <translation>两境烽烟 · 一旗为誓</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>New journey</source>
        <translation>新的征途</translation>
    </message>
    <message>
        <source>Talents</source>
        <translation>天赋</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>设置</translation>
    </message>
    <message>
        <source>Day %1</source>
        <translation>第 %1 天</translation>
    </message>
</context>
<context>
    <name>SetupUI</name>
    <message>
        <source>Settings</source>
        <translation>设置</translation>
    </message>
    <message>
        <source>Music</source>
        <translation>音乐</translation>
    </message>
    <message>
        <source>Sounds</source>
        <translation>音效</translation>
    </message>
    <message>
        <source>Your journey is saved by itself, every day and before every battle.</source>
        <translation>征途会自动保存：每一天，以及每场战斗之前。</translation>
    </message>
    <message>
        <source>Back to the login</source>
        <translation>返回登录</translation>
    </message>
    <message>
        <source>Leave the borderland?</source>
        <translation>离开边境？</translation>
    </message>
    <message>
        <source>You will be logged out. Your journey waits for you.</source>
        <translation>你将登出账号，征途会等你回来。</translation>
    </message>
    <message>
        <source>Stay</source>
        <translation>留下</translation>
    </message>
    <message>
        <source>Leave</source>
        <translation>离开</translation>
    </message>
</context>
<context>
    <name>StoreAccounts</name>
    <message>
        <source>Who is playing?</source>
        <translation>是谁在玩？</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>取消</translation>
    </message>
    <message>
        <source>Age %1</source>
        <translation>%1 岁</translation>
    </message>
</context>
<context>
    <name>StoreRefusal</name>
    <message>
        <source>Not now</source>
        <translation>现在不行</translation>
    </message>
    <message>
        <source>Understood</source>
        <translation>知道了</translation>
    </message>
    <message>
        <source>This account belongs to a minor, who may play from %2 to %3 on: %1.</source>
        <translation>这是未成年人的账号，可游戏的时间为 %1 的 %2 至 %3。</translation>
    </message>
    <message>
        <source>, </source>
        <translation>、</translation>
    </message>
</context>
</TS>
