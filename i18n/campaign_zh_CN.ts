<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>CalendarUI</name>
    <message>
        <source>The pictures show who visits the camp, and when. Where the sky is red, a champion is waiting.</source>
        <translation>谁哪天来营地，这里都画着。天红的那天，有一场硬仗。</translation>
    </message>
</context>
<context>
    <name>CampRoleUI</name>
    <message>
        <source>Level</source>
        <translation>等级</translation>
    </message>
</context>
<context>
    <name>EventAnswer</name>
    <message>
        <source>Special</source>
        <translation>机缘</translation>
    </message>
</context>
<context>
    <name>FormationUI</name>
    <message>
        <source>Drag those you want into the light</source>
        <translation>把想带上阵的人拖进光里</translation>
    </message>
    <message>
        <source>Ready</source>
        <translation>就位</translation>
    </message>
    <message>
        <source>Nobody travels with you yet. The mercenary may know somebody.</source>
        <translation>还没有人与你同行。佣兵也许认识合适的人。</translation>
    </message>
</context>
<context>
    <name>MapUI</name>
    <message>
        <source>To battle</source>
        <translation>出战</translation>
    </message>
    <message>
        <source>It will take the day</source>
        <translation>要花上一天</translation>
    </message>
</context>
<context>
    <name>MateDetail</name>
    <message>
        <source>Hold a skill to read more</source>
        <translation>长按技能查看详情</translation>
    </message>
</context>
<context>
    <name>MatePrefab</name>
    <message>
        <source>Hire</source>
        <translation>雇用</translation>
    </message>
    <message>
        <source>Hired</source>
        <translation>已入队</translation>
    </message>
    <message>
        <source>Favour</source>
        <translation>好感度</translation>
    </message>
    <message>
        <source>Next visit</source>
        <translation>下次来</translation>
    </message>
</context>
<context>
    <name>NewCampClerk</name>
    <message>
        <source>Clerk</source>
        <translation>书记官</translation>
    </message>
    <message>
        <source>Arrange the line</source>
        <translation>调整阵容</translation>
    </message>
    <message>
        <source>Bring back the fallen</source>
        <translation>救回倒下的人</translation>
    </message>
</context>
<context>
    <name>NewCampDoctor</name>
    <message>
        <source>Doctor</source>
        <translation>医师</translation>
    </message>
    <message>
        <source>Doses left</source>
        <translation>还剩几副药</translation>
    </message>
    <message>
        <source>Heal your team</source>
        <translation>治疗全队</translation>
    </message>
    <message>
        <source>Bring back the fallen</source>
        <translation>救回倒下的人</translation>
    </message>
    <message>
        <source>Ask the clerk</source>
        <translation>这事归书记官管</translation>
    </message>
</context>
<context>
    <name>NewCampMercenary</name>
    <message>
        <source>Mercenary</source>
        <translation>佣兵</translation>
    </message>
    <message>
        <source>Hire someone</source>
        <translation>找个帮手</translation>
    </message>
    <message>
        <source>Buy him a round</source>
        <translation>请他喝一杯</translation>
    </message>
    <message>
        <source>He finds better people</source>
        <translation>往后介绍更好的人</translation>
    </message>
    <message>
        <source>Look at the contracts</source>
        <translation>看看合同</translation>
    </message>
</context>
<context>
    <name>NewCampTrader</name>
    <message>
        <source>Trader</source>
        <translation>行商</translation>
    </message>
    <message>
        <source>See the goods</source>
        <translation>看看货</translation>
    </message>
    <message>
        <source>Bring a gift</source>
        <translation>送份礼</translation>
    </message>
    <message>
        <source>He shows better goods</source>
        <translation>往后有更好的货</translation>
    </message>
</context>
<context>
    <name>NewCampTutor</name>
    <message>
        <source>Drillmaster</source>
        <translation>教头</translation>
    </message>
    <message>
        <source>Forget a card</source>
        <translation>忘掉一张牌</translation>
    </message>
    <message>
        <source>Watch the drill</source>
        <translation>看看操练</translation>
    </message>
</context>
<context>
    <name>NewCampUI</name>
    <message>
        <source>Guest</source>
        <translation>来客</translation>
    </message>
    <message>
        <source>Doctor</source>
        <translation>医师</translation>
    </message>
    <message>
        <source>Mercenary</source>
        <translation>佣兵</translation>
    </message>
    <message>
        <source>Clerk</source>
        <translation>书记官</translation>
    </message>
    <message>
        <source>Trader</source>
        <translation>行商</translation>
    </message>
    <message>
        <source>Drillmaster</source>
        <translation>教头</translation>
    </message>
</context>
<context>
    <name>PubUI</name>
    <message>
        <source>Ask for others</source>
        <translation>换一批人</translation>
    </message>
</context>
<context>
    <name>QuestPanel</name>
    <message>
        <source>Card</source>
        <translation>卡牌</translation>
    </message>
    <message>
        <source>Companion</source>
        <translation>同伴</translation>
    </message>
</context>
<context>
    <name>ReviveUI</name>
    <message>
        <source>Whose name may I strike from this book?</source>
        <translation>该划掉谁的名字？</translation>
    </message>
    <message>
        <source>No names in the book tonight.</source>
        <translation>今晚，册子是空的。</translation>
    </message>
    <message>
        <source>To revive one</source>
        <translation>救回一人</translation>
    </message>
</context>
<context>
    <name>StoreCard</name>
    <message>
        <source>Sold</source>
        <translation>已售</translation>
    </message>
</context>
<context>
    <name>StoreUI</name>
    <message>
        <source>New goods</source>
        <translation>换一批</translation>
    </message>
    <message>
        <source>Buy</source>
        <translation>买下</translation>
    </message>
</context>
<context>
    <name>Visit</name>
    <message>
        <source>Back to the fire</source>
        <translation>回到火边</translation>
    </message>
</context>
</TS>
