#pragma once
#include "common/data/card.h"
#include "engine/objects/class_table.h"

namespace Kestrova::Common::Data { struct RaidDifferences; }

namespace Kestrova::Client {

struct CardData;

// A rule on which cards a raid's deck may hold. Commander cards pass every rule but the default one.
class ARaidDeckChecker : public Object {
public:
    CLASS(ARaidDeckChecker, Object)
    NEEDS(
        (class RaidParamsList*) _raidParamsList,
        (class CardDataListController*) _cardDataListController)

    virtual bool CheckDeck(String raidId, List<CardInfo::CardType> cardsInHand);
    virtual bool CheckCard(String raidId, CardInfo::CardType card);
    bool IsHasComander(List<CardInfo::CardType> cardsInHand);

protected:
    virtual bool IsAllowed(const RaidDifferences&, const CardData&) { return false; }
};

// Enough cards and a commander.
class DefaultRaidDeckChecker : public ARaidDeckChecker {
public:
    CLASS(DefaultRaidDeckChecker, ARaidDeckChecker)
    bool CheckDeck(String raidId, List<CardInfo::CardType> cardsInHand) override;
    bool CheckCard(String, CardInfo::CardType) override { return false; }
};

class AllowedUnitTypesRaidDeckChecker : public ARaidDeckChecker {
public:
    CLASS(AllowedUnitTypesRaidDeckChecker, ARaidDeckChecker)
    NEEDS(
        (class ImprovementSquadListController*) _improvementSquadListController,
        (class CardToSquadController*) _cardToSquadController)

protected:
    bool IsAllowed(const RaidDifferences& raid, const CardData& card) override;
};

class AllowedMinPriceCardsRaidDeckChecker : public ARaidDeckChecker {
public:
    CLASS(AllowedMinPriceCardsRaidDeckChecker, ARaidDeckChecker)

protected:
    bool IsAllowed(const RaidDifferences& raid, const CardData& card) override;
};

class TacticalCardsRaidDeckChecker : public ARaidDeckChecker {
public:
    CLASS(TacticalCardsRaidDeckChecker, ARaidDeckChecker)

protected:
    bool IsAllowed(const RaidDifferences& raid, const CardData& card) override;
};

class AllowedCardTypesRaidDeckChecker : public ARaidDeckChecker {
public:
    CLASS(AllowedCardTypesRaidDeckChecker, ARaidDeckChecker)

protected:
    bool IsAllowed(const RaidDifferences& raid, const CardData& card) override;
};

// Picks the rule of a raid by the raid's id.
class RaidsDeckChecker : public Object {
public:
    CLASS(RaidsDeckChecker, Object)
    NEEDS(
        (AllowedUnitTypesRaidDeckChecker*) _allowedUnitTypesRaidDeckChecker,
        (AllowedMinPriceCardsRaidDeckChecker*) _allowedMinPriceCardsRaidDeckChecker,
        (TacticalCardsRaidDeckChecker*) _tacticalCardsRaidDeckChecker,
        (DefaultRaidDeckChecker*) _defaultRaidDeckChecker)

    bool CheckDeck(String raidId, List<CardInfo::CardType> cardsInHand);
    bool CheckCard(String raidId, CardInfo::CardType card);

private:
    ARaidDeckChecker* RuleOf(const String& raidId);
};

}
