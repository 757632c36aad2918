<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="zh_CN" sourcelanguage="en_US">
<context>
    <name>Battle</name>
    <message>
        <source>What it will do next</source>
        <translation>接下来要做什么</translation>
    </message>
    <message>
        <source>How far its combo has come</source>
        <translation>连携进度</translation>
    </message>
    <message>
        <source>Life and shield</source>
        <translation>生命与护盾</translation>
    </message>
    <message>
        <source>Relics</source>
        <translation>圣物</translation>
    </message>
    <message>
        <source>Talents</source>
        <translation>天赋</translation>
    </message>
    <message>
        <source>Still Standing</source>
        <translation>还能走</translation>
    </message>
    <message>
        <source>After a battle won with less than half her hit points, she heals 7</source>
        <translation>战斗结束时，若生命不足一半，恢复 7 点</translation>
    </message>
    <message>
        <source>Border</source>
        <translation>疆界</translation>
    </message>
</context>
<context>
    <name>Parts</name>
    <message>
        <source>The next step</source>
        <translation>下一步</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>继续</translation>
    </message>
    <message>
        <source>Day %1</source>
        <translation>第 %1 天</translation>
    </message>
    <message>
        <source>End turn</source>
        <translation>结束回合</translation>
    </message>
    <message>
        <source>New journey</source>
        <translation>新的征途</translation>
    </message>
    <message>
        <source>Everything else to press</source>
        <translation>其余按钮</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>设置</translation>
    </message>
    <message>
        <source>Talents</source>
        <translation>天赋</translation>
    </message>
    <message>
        <source>Cards</source>
        <translation>牌</translation>
    </message>
    <message>
        <source>Mates</source>
        <translation>同伴</translation>
    </message>
    <message>
        <source>To set</source>
        <translation>调节</translation>
    </message>
    <message>
        <source>Roles</source>
        <translation>角色</translation>
    </message>
    <message>
        <source>Words</source>
        <translation>文字</translation>
    </message>
    <message>
        <source>Your turn</source>
        <translation>我方回合</translation>
    </message>
    <message>
        <source>A panel</source>
        <translation>面板</translation>
    </message>
    <message>
        <source>Deals {hurt 12} damage to all enemies and sets each {hurt 3} {key Burning}
Raises {guard 8} shield and heals {heal 6}</source>
        <translation>全体敌人受 {hurt 12} 点伤害，各添 {hurt 3} 层{key 灼烧}
获得 {guard 8} 点护盾，恢复 {heal 6} 点生命</translation>
    </message>
    <message>
        <source>Take</source>
        <translation>收下</translation>
    </message>
    <message>
        <source>Burning</source>
        <translation>灼烧</translation>
    </message>
    <message>
        <source>At the end of the round each layer deals {hurt 1} damage, then one goes out</source>
        <translation>回合结束时，每层造成 {hurt 1} 点伤害，随后减一层</translation>
    </message>
    <message>
        <source>Consume</source>
        <translation>消耗</translation>
    </message>
    <message>
        <source>Leaves the deck when played, and comes back after the battle</source>
        <translation>打出后离开牌组，战斗结束时归还</translation>
    </message>
    <message>
        <source>Common</source>
        <translation>寻常</translation>
    </message>
    <message>
        <source>Fine</source>
        <translation>良品</translation>
    </message>
    <message>
        <source>Rare</source>
        <translation>珍品</translation>
    </message>
    <message>
        <source>Hidden</source>
        <translation>秘藏</translation>
    </message>
    <message>
        <source>Storied</source>
        <translation>传世</translation>
    </message>
    <message>
        <source>A plate, to touch</source>
        <translation>可以触摸的牌匾</translation>
    </message>
    <message>
        <source>Parchment, to read</source>
        <translation>供人阅读的羊皮纸</translation>
    </message>
</context>
<context>
    <name>Visit</name>
    <message>
        <source>Whose name may I strike from this book?</source>
        <translation>该划掉谁的名字？</translation>
    </message>
    <message>
        <source>To revive one</source>
        <translation>救回一人</translation>
    </message>
    <message>
        <source>No names in the book tonight.</source>
        <translation>今晚，册子是空的。</translation>
    </message>
    <message>
        <source>See the goods</source>
        <translation>看看货物</translation>
    </message>
    <message>
        <source>Heal everyone</source>
        <translation>治疗所有人</translation>
    </message>
    <message>
        <source>35% of their hit points</source>
        <translation>各恢复 35% 生命</translation>
    </message>
    <message>
        <source>Bring a gift</source>
        <translation>送份礼物</translation>
    </message>
    <message>
        <source>He shows better goods</source>
        <translation>他会拿出更好的货</translation>
    </message>
    <message>
        <source>Extend a contract</source>
        <translation>延长雇约</translation>
    </message>
</context>
</TS>
