<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>BattleStatusUI</name>
    <message>
        <source>Round %1</source>
        <translation>第 %1 回合</translation>
    </message>
</context>
<context>
    <name>BattleUI</name>
    <message>
        <source>Draw</source>
        <translation>抽牌</translation>
    </message>
    <message>
        <source>Rage</source>
        <translation>怒气</translation>
    </message>
    <message>
        <source>Not enough energy</source>
        <translation>能量不足</translation>
    </message>
    <message>
        <source>Discard</source>
        <translation>弃牌</translation>
    </message>
    <message>
        <source>Consume</source>
        <translation>消耗</translation>
    </message>
    <message>
        <source>End turn</source>
        <translation>结束回合</translation>
    </message>
    <message>
        <source>Draw pile</source>
        <translation>抽牌堆</translation>
    </message>
    <message>
        <source>No cards here</source>
        <translation>这里没有牌</translation>
    </message>
    <message>
        <source>Discard pile</source>
        <translation>弃牌堆</translation>
    </message>
    <message>
        <source>Consumed cards</source>
        <translation>已消耗</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>返回</translation>
    </message>
</context>
<context>
    <name>DiceSelectUI</name>
    <message>
        <source>So be it</source>
        <translation>就是他们</translation>
    </message>
</context>
<context>
    <name>MateInfoUI</name>
    <message>
        <source>Next</source>
        <translation>接下来</translation>
    </message>
</context>
<context>
    <name>PredictionUI</name>
    <message>
        <source>Your side</source>
        <translation>我方</translation>
    </message>
    <message>
        <source>The enemy</source>
        <translation>敌方</translation>
    </message>
    <message>
        <source>No buffs or debuffs</source>
        <translation>没有增益，也没有减益</translation>
    </message>
</context>
<context>
    <name>ReportStrips</name>
    <message>
        <source>In a single round</source>
        <translation>只用了一个回合</translation>
    </message>
    <message>
        <source>After %1 rounds</source>
        <translation>历经 %1 回合</translation>
    </message>
    <message>
        <source>In round %1</source>
        <translation>止于第 %1 回合</translation>
    </message>
</context>
<context>
    <name>RoleSelectUI</name>
    <message>
        <source>So be it</source>
        <translation>就是他们</translation>
    </message>
    <message>
        <source>All together</source>
        <translation>全队一起</translation>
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
</TS>
