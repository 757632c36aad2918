<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>Farewell</name>
    <message>
        <source>Thank you for carrying the banner</source>
        <translation>谢谢你，一路扛着这面旗</translation>
    </message>
    <message>
        <source>The fire is kept burning. Come back whenever you like.</source>
        <translation>火一直燃着，随时回来坐坐</translation>
    </message>
    <message>
        <source>Tell others about it</source>
        <translation>告诉更多人</translation>
    </message>
    <message>
        <source>To the main menu</source>
        <translation>回主菜单</translation>
    </message>
</context>
<context>
    <name>SettlementUI</name>
    <message>
        <source>Cards</source>
        <translation>卡牌</translation>
    </message>
    <message>
        <source>Companion</source>
        <translation>同伴</translation>
    </message>
    <message>
        <source>Relics</source>
        <translation>圣物</translation>
    </message>
    <message>
        <source>Three companions already fight beside you</source>
        <translation>上阵的位置已满</translation>
    </message>
    <message>
        <source>Silver instead</source>
        <translation>换成银钱</translation>
    </message>
    <message>
        <source>Come along</source>
        <translation>一起走</translation>
    </message>
    <message>
        <source>Yours now</source>
        <translation>收入囊中</translation>
    </message>
    <message>
        <source>Left behind</source>
        <translation>留在原地</translation>
    </message>
    <message>
        <source>Go on</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>Back to the road</source>
        <translation>继续上路</translation>
    </message>
</context>
<context>
    <name>SingleGameEndUI</name>
    <message>
        <source>Go on</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>From now on, these may turn up on the road</source>
        <translation>从今往后，路上会遇见它们</translation>
    </message>
    <message>
        <source>Tap to go on</source>
        <translation>点按继续</translation>
    </message>
</context>
</TS>
