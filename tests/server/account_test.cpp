#include <filesystem>
#include <gtest/gtest.h>
#include "base/files/safe_file.h"
#include "base/json/json.h"
#include "client/common/global_controller.h"
#include "client/common/profile/player_data.h"
#include "client/mainmenu/launched_url_controller.h"
#include "client/rpc/profile/account.h"
#include "client/rpc/profile/chests.h"
#include "client/rpc/profile/crafting.h"
#include "client/rpc/profile/decks.h"
#include "client/rpc/profile/emoji.h"
#include "client/rpc/profile/friends.h"
#include "client/rpc/profile/mail.h"
#include "client/rpc/profile/offers.h"
#include "client/rpc/profile/rented_card.h"
#include "client/rpc/profile/shop.h"
#include "client/rpc/profile/upgrades.h"
#include "common/triggers/trigger_keys.h"
#include "common/triggers/trigger_system.h"
#include "framework/storage/storage.h"
#include "server/data.h"
#include "server/device.h"
#include "server/player.h"
#include "tests/support/session_test.h"

namespace Server {

using CardType = CardInfo::CardType;

// What the stand-in server's player asks for, and what becomes of him.
class Account : public testing::Test {
protected:
    // The calls that answer, or why it was refused.
    std::string Ask(const std::string& request, Ref<Record> argument = nullptr) {
        std::string told;
        try {
            heard = player->Answer({"profile", request, argument});
            for (auto& call : heard) told += (told.empty() ? "" : " ") + call->methodName;
        } catch (const Refusal& refusal) {
            heard = refusal.told;
            return refusal.what();
        }
        return told;
    }
    template <class R> Ref<R> Heard(int call = 0) { return As<R>(heard[call]->arguments); }
    std::string Purse() { return Format("{0} ammo, {1} dog tags", player->ammo, player->dogTags); }
    void Restart() { player = Player::Load("regular", file); }

    FreshCore game;
    std::string file = game.folder + "/account.json";
    Ref<Player> player = Player::Load("regular", file);
    List<Ref<Invocation>> heard;
};

TEST_F(Account, PaysNothingForWhatIsRefused) {
    player->dogTags = 500;
    player->shopCards->swapTimeCooldown = Now() + Minute;
    EXPECT_EQ(Ask("swapShopCardsBuy"), "he has swapped a short while ago");
    EXPECT_TRUE(Heard<UpdateShopCardsArgs>()) << "he waits for it";
    // A card that he finds is offered for rent no more.
    player->shopRentCards->cardType = CardType::DeployTeslaTank;
    player->AddCards(CardType::DeployTeslaTank, 1);
    EXPECT_NE(player->shopRentCards->cardType, CardType::DeployTeslaTank);
    player->shopRentCards->cardType = CardType::None;
    EXPECT_EQ(Ask("rentBuy"), "there is no card to lend");
    EXPECT_TRUE(Heard<UpdateShopRentCardsArgs>());
    EXPECT_EQ(player->dogTags, 500);
}

TEST_F(Account, HasALentCardForAnHourAtLeast) {
    player->shopRentCards->timeToUpdate = Now() + Minute;
    Ask("rentCard");
    EXPECT_GT(player->rentedCard->rentalEndTime, Now() + 59 * Minute);
}

TEST_F(Account, HasALentCardForHisOwnAsLongAsHeHasCopies) {
    Ask("rentCard");
    auto& lent = *player->rentedCard;
    EXPECT_FALSE(lent.isInDeck);
    player->AddCards(lent.cardElement->cardType, 3);
    EXPECT_TRUE(lent.isInDeck);
    player->TakeBackCards(lent.cardElement->cardType, 3);
    EXPECT_FALSE(lent.isInDeck);
}

// He may have put the card that it replaced back into the deck, in the place of another. The other nation's deck, with
// which he plays, has another number.
TEST_F(Account, HasAFullDeckOnceALentCardIsGone) {
    auto lent = player->shopRentCards->cardType = CardType::DeployRocketVehicle;
    auto& deck = player->decks["USA"]->decksList[0]->cards;
    auto before = deck.Copy();
    player->currentNation = CardInfo::Nation::Germany;
    player->nationCurrentDeck.Set("Germany", 1);
    auto put = [&](CardType card, CardType old) {
        deck[deck.IndexOf(old)] = card;
        Ask("sendDecks", New<SendDecksArgs>(player->decks, card, old));
    };
    Ask("rentCard");
    put(lent, before[0]);
    put(before[0], before[1]);
    Ask("removeRentedCard");
    EXPECT_EQ(deck.Count(), before.Count());
    EXPECT_TRUE(deck.Contains(before[1]) && !deck.Contains(lent));
}

TEST_F(Account, IsOfferedNothingWhoseTimeIsOver) {
    Ask("offerStarterProfileSetShow");
    using enum OfferStarterInfo::OfferStarterState;
    auto& offer = *player->offerStarterProfile;
    for (auto [time, state] : {std::pair(Now() + Minute, ShowSmall), {Now() - 1, Hide}}) {
        offer.endOfferTime = time;
        Ask("getProfileUser", New<GetProfileUserArgs>("en"));
        EXPECT_EQ(offer.offerStarterState, state);
    }
}

TEST_F(Account, OutlivesTheServer) {
    Ask("changeName", New<ChangeNameArgs>("Heron"));
    Ask("sendCurrentNation", New<SendCurrentNationArgs>(CardInfo::Nation::Germany));
    Ask("getUpgradeByAmmo", New<GetUpgradeByAmmoArgs>(CardType::TacticalFlares));
    Restart();
    EXPECT_EQ(player->playerName, "Heron");
    EXPECT_EQ(player->currentNation, CardInfo::Nation::Germany);
    EXPECT_EQ(player->Card(CardType::TacticalFlares).cardLevel, 1);
    EXPECT_EQ(Purse(), "1230 ammo, 85 dog tags");
    EXPECT_FALSE(player->cardData.IsEmpty());

    Ask("deleteUser");
    Restart();
    EXPECT_EQ(player->playerName, "Player");

    ReplaceFile(file, "{\"ammo\": 7,");
    Restart();
    EXPECT_EQ(player->ammo, 1240);
    EXPECT_EQ(ReadFile(file + ".unreadable"), "{\"ammo\": 7,");
    EXPECT_NE(game.TakeLog().find("begins anew"), std::string::npos);
}

TEST_F(Account, IsKeptOnceTheDiskHasRoom) {
    std::filesystem::create_directory(file + ".new");  // in the way, as a full disk is
    EXPECT_EQ(Ask("changeName", New<ChangeNameArgs>("Heron")), "UpdateProfileDataSuccess");
    EXPECT_NE(game.TakeLog().find("can't be written"), std::string::npos);
    std::filesystem::remove(file + ".new");
    Ask("sendCurrentNation", New<SendCurrentNationArgs>(CardInfo::Nation::Germany));
    Restart();
    EXPECT_EQ(player->playerName, "Heron");
}

TEST_F(Account, OutlivesANameOfAnotherVersion) {
    Ask("changeName", New<ChangeNameArgs>("Heron"));
    auto kept = *ReadFile(file);
    std::string nation = "\"currentNation\": \"";
    ASSERT_NE(kept.find(nation), kept.npos);
    ReplaceFile(file, kept.replace(kept.find(nation) + nation.size(), 0, "Old"));
    Restart();
    EXPECT_EQ(player->playerName, "Heron");
}

TEST_F(Account, PaysForUpgrades) {
    auto upgrade = [&](CardType type) { return Ask("upgradePowerCardByAmmo", New<UpgradePowerCardByAmmoArgs>(type)); };
    // Four copies of five: a power card makes up for the last.
    EXPECT_EQ(upgrade(CardType::DeployBrowningMan), "UpdateProfileDataSuccess UpgradePowerCardByAmmoSuccess");
    EXPECT_EQ(Heard<UpdateProfileDataSuccessArgs>()->ammo, 1210);
    EXPECT_EQ(Heard<UpdateProfileDataSuccessArgs>()->experience, 242);
    EXPECT_EQ(Heard<UpgradePowerCardByAmmoSuccessArgs>(1)->powerCard, 3);
    EXPECT_EQ(player->Card(CardType::DeployBrowningMan).cardCount, 0);

    EXPECT_EQ(upgrade(CardType::DeployBrowningMan), "DeployBrowningMan needs more copies");
    EXPECT_EQ(upgrade(CardType::DeployZeppelin), "he has no DeployZeppelin");
    player->ammo = 3;
    EXPECT_EQ(upgrade(CardType::TacticalFlares), "it costs 10 ammo, and he has 3");
    EXPECT_EQ(Ask("getUpgradeByDogTags", New<GetUpgradeByDogTagsArgs>(CardType::TacticalFlares)),
              "UpdateProfileDataSuccess");
    EXPECT_LT(player->dogTags, 85);
    EXPECT_GE(player->ammo, 0);
}

TEST_F(Account, MakesFriendsByTheirLinks) {
    auto follow = [&](const String& userId) { return Ask("addFriendByUrl", New<AddFriendByUrlArgs>(userId, "", 0)); };
    EXPECT_EQ(follow("player-7"), "UpdateFriendPlayerUserData");
    EXPECT_TRUE(player->friendsId.Contains("player-7"));
    EXPECT_EQ(Heard<UpdateFriendPlayerUserDataArgs>()->playerUserData->cardInHand.Count(), 9);
    using Why = ClanInfo::AddFriendUnsuccessfullyType;
    for (auto [userId, why] : {std::pair(player->serverUserId, Why::CantAddYourself), {"stranger", Why::NoSuchUser}}) {
        EXPECT_EQ(follow(userId), "AddFriendUnsuccessfully");
        EXPECT_EQ(Heard<AddFriendUnsuccessfullyArgs>()->addFriendUnsuccessfullyType, why);
    }
    EXPECT_TRUE(LaunchedUrlController::ChechValidityOfUserId(player->serverUserId)) << "a link to him works as well";
}

TEST_F(Account, GetsMailInItsLanguage) {
    for (auto [language, header] : {std::pair{"en", "Fortresses in sight"}, {"ru", "На горизонте крепости"},
                                     {"pt", "Fortresses in sight"}}) {
        Ask("getProfileUser", New<GetProfileUserArgs>(language));
        Ask("getMail");
        EXPECT_EQ(Heard<GetListMailArgs>()->mailDataList[0]->header, header);
        Ask("getMailMessage", New<GetMailMessageArgs>(1, nullptr));
        EXPECT_EQ(Heard<SendMailMessageArgs>()->mailData->header, header);
    }
}

TEST_F(Account, AnOfferEndsWhenItWasToEnd) {
    EXPECT_EQ(Ask("tryGermanDeckProfileSetDontPlay"), "SetEndOfferTryGermanDeck");
    auto end = Heard<SetEndOfferTryGermanDeckArgs>()->endOfferTryGermanDeck;
    EXPECT_GT(end, Now());
    Ask("tryGermanDeckProfileSetDontPlay");
    EXPECT_EQ(Heard<SetEndOfferTryGermanDeckArgs>()->endOfferTryGermanDeck, end);
    auto& sales = player->offerSaleProfile->allStates;
    sales.Clear();
    player->EndOffers();
    EXPECT_EQ(sales["Axis"]->currentState, OfferSaleInfo::OfferSaleState::Hide) << "a new one would come up by itself";
}

TEST_F(Account, OpensChests) {
    auto open = [&](int slot) { return Ask("openChest", New<OpenChestArgs>(slot)); };
    EXPECT_EQ(open(0), "slot 0 is still locked");
    EXPECT_EQ(open(2), "slot 2 is empty");
    EXPECT_EQ(open(9), "there is no slot 9");
    EXPECT_EQ(Ask("chargeChest", New<ChargeChestArgs>(1)), "the chest in slot 0 is being unlocked");
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(Ask("speedUpOpeningChest", New<SpeedUpOpeningChestArgs>(0)), "UpdateChestSlot");
    EXPECT_GT(player->slotSpeedUpCooldown, Now());
    Ask("resetSlotSpeedUpCount");
    EXPECT_EQ(player->slotSpeedUpCount, 0);

    int ammo = player->ammo, cards = 0, held = 0;
    for (auto& [type, card] : player->cards) cards -= card->cardCount;
    EXPECT_EQ(open(0), "GetChestLoot");
    auto loot = Heard<GetChestLootArgs>();
    EXPECT_EQ(loot->chestType, ChestType::Soldier);
    EXPECT_EQ(loot->slot->chestType, ChestType::None);
    EXPECT_EQ(player->ammo, ammo + loot->lootFromChest->ammo);
    for (auto& [type, card] : player->cards) cards += card->cardCount;
    for (auto& card : loot->lootFromChest->GetCards()) held += card->count;
    EXPECT_EQ(held, 7);
    EXPECT_EQ(cards, held);
    EXPECT_EQ(player->piggyBankProfile->charging, 40);

    EXPECT_EQ(Ask("chargeChest", New<ChargeChestArgs>(1)), "ChargeChestClient");
    EXPECT_EQ(Ask("openChestForce", New<OpenChestForceArgs>(1, -1)), "UpdateProfileDataSuccess GetChestLoot");
    EXPECT_EQ(Heard<UpdateProfileDataSuccessArgs>()->dogTags, 55);  // without the loot, which the client adds

    EXPECT_TRUE(player->AddChest(ChestType::Veteran));
    for (int i = 1; i < 4; ++i) EXPECT_TRUE(player->AddChest(ChestType::Soldier));
    EXPECT_FALSE(player->AddChest(ChestType::Soldier));

    EXPECT_EQ(Ask("openFreeChest"), "GetChestLoot");  // one is there, the next comes in two hours
    EXPECT_EQ(Ask("openFreeChest"), "the next free chest isn't there yet");
    player->slots[4]->timeToOpen = Now() - 1;         // two are there
    for (auto answer : {"GetChestLoot", "GetChestLoot", "the next free chest isn't there yet"})
        EXPECT_EQ(Ask("openFreeChest"), answer);
    EXPECT_EQ(Ask("openGloryChest"), "it takes 5 medals, and he has 3");
}

TEST_F(Account, FindsTheDogTagsThatAChestsWindowPromises) {
    for (auto& arena : player->chestRangeParams->chestRangeData)
        for (auto& [type, chest] : arena->chestData) {
            auto promised = player->InfoOf(*chest)->dogTagsRange;
            for (int i = 0; promised && i < 10; ++i) ASSERT_GE(player->Draw(*chest)->dogTags, promised->min) << type;
        }
}

TEST_F(Account, ExchangesWhatAChestOffers) {
    auto loot = player->Open(ChestType::Resolve, 2).loot;
    auto card = loot->GetCards()[0];
    ASSERT_NE(card->alternativeForChoice, CardType::None);
    auto count = [&](CardType type) {
        auto owned = player->cards.Get(NameOf(type));
        return owned ? owned->cardCount : 0;
    };
    int first = count(card->key), second = count(card->alternativeForChoice);
    auto choose = [&] {
        return Ask("chooseCardInChest",
                   New<ChooseCardInChestArgs>(card->key, card->alternativeForChoice, card->count));
    };
    player->Save();
    Restart();
    EXPECT_EQ(count(card->key), first) << "he stopped before he chose";
    EXPECT_EQ(choose(), "");
    EXPECT_EQ(count(card->key), first - card->count);
    EXPECT_EQ(count(card->alternativeForChoice), second + card->count);
    EXPECT_EQ(choose(), "no chest offers him " + NameOf(card->alternativeForChoice));
}

TEST_F(Account, BuysInTheShop) {
    player->dogTags = 400;
    EXPECT_EQ(Ask("shopBuyAmmo", New<ShopBuyAmmoArgs>(0)), "UpdateProfileDataSuccess");
    EXPECT_EQ(Purse(), "2240 ammo, 340 dog tags");
    EXPECT_EQ(Ask("showNecessaryDropShop", New<ShowNecessaryDropShopArgs>(1)), "ShowNecessarilyDropShopClient");
    EXPECT_EQ(Ask("shopBuyChest", New<ShopBuyChestArgs>(1)), "UpdateProfileDataSuccess GetChestLootShop");
    EXPECT_EQ(Heard<GetChestLootShopArgs>(1)->chestType, ChestType::Superior);
    player->dogTags = 130;
    auto buyEmoji = [&](const char* pack) { return Ask("shopBuyEmojiPack", New<ShopBuyEmojiPackArgs>(pack)); };
    EXPECT_EQ(buyEmoji("tank"), "UpdateProfileDataSuccess UpdateEmojiPack");
    EXPECT_TRUE(player->emojiProfile->emoji.Contains("tank_1"));
    EXPECT_EQ(buyEmoji("tank"), "he has it already");
    EXPECT_EQ(buyEmoji("medic"), "it costs 120 dog tags, and he has 10");
}

TEST_F(Account, MakesLegendaryCardsBeforeHeHasUnlockedAny) {
    player->cardCraftingProfile->shardsCount = 1000;
    EXPECT_TRUE(player->CardsOf("Legendary").IsEmpty());
    EXPECT_EQ(Ask("getCardCraftingCardsForChoose"), "SetCardCraftingCardsForChoose");
    auto cards = Heard<SetCardCraftingCardsForChooseArgs>()->cardsForChoose;
    EXPECT_EQ(cards.Count(), 6);
    EXPECT_EQ(Ask("chooseCardCraftingCardType", New<ChooseCardCraftingCardTypeArgs>(cards[0])),
              "ChooseCardCraftingTypeSuccess");
    EXPECT_EQ(player->Pass(5).Count(), 1) << "the pack comes once he has seen what it holds";
    EXPECT_EQ(player->Card(cards[0]).cardCount, 3);
}

TEST_F(Account, MakesNoCardThatCantRise) {
    player->cardCraftingProfile->shardsCount = 1000;
    player->rank = 9;
    auto type = player->CardsOf("Legendary")[0]->key;
    player->AddCards(type, 1);
    auto isOffered = [&] {
        Ask("getCardCraftingCardsForChoose");
        return Heard<SetCardCraftingCardsForChooseArgs>()->cardsForChoose.Contains(type);
    };
    EXPECT_TRUE(isOffered());
    player->Card(type).cardLevel = player->LevelsOf(type).cardRarity.Count() - 1;
    EXPECT_FALSE(isOffered());
}

// Each has all that the game needs, and only what it knows.
TEST_F(Account, EachPreparedPlayerCanPlay) {
    for (auto& entry : std::filesystem::directory_iterator("server/data/players")) {
        auto name = entry.path().stem().string();
        SCOPED_TRACE(name);
        auto player = Player::Load(name);
        auto nation = NameOf(player->currentNation);
        for (auto& [nation, decks] : player->decks)
            for (auto& deck : decks->decksList)
                for (auto card : deck->cards) EXPECT_TRUE(player->cards.Contains(NameOf(card))) << NameOf(card);
        EXPECT_EQ(player->decks[nation]->decksList[player->nationCurrentDeck[nation]]->cards.Count(), 9);

        game.End();
        std::filesystem::remove(game.folder + "/storage.db");
        PrepareDevice(name);
        game.Restart<TriggerSystem>();
        auto& triggers = *game.Get<TriggerSystem>();
        Json device = ReadData("players/" + name + ".json").value("device", Json::object());
        EXPECT_EQ(triggers.GetBoolValue(TriggerBoolParameters::is_list_arenas_end), name != "newcomer");
        EXPECT_TRUE(triggers.HasBlock("tutorial_privacy_policy"));
        if (device.empty()) continue;
        auto data = game.Get<Storage>()->Get<PlayerData>("data");
        EXPECT_EQ(data->completedStepBattleTutorial, 2);
        EXPECT_EQ(data->rateUsShiftCount, 10);  // what the file leaves out is as on a fresh device
        CheckNames(device["data"], &TableOf<PlayerData>);
    }
}

// A whole game, whose server keeps its player.
class AccountInGame : public SessionTest {
protected:
    void Ask(const std::string& request, Ref<Record> argument) {
        game.Get<ClientRpcController>()->Send("profile", request, argument);
    }
    ProfileData& Shown() { return *game.Get<ProfileController>()->profileData; }
    std::string State() {
        auto& shown = Shown();
        return shown.name.Text() + ToJson(shown.cards) + ToJson(shown.decks[CardInfo::Nation::USA]->cards) +
               ToJson(shown.slots) + Format(" {0} {1} {2}", shown.ammo, shown.dogTags, shown.changeNameCounter);
    }
};

TEST_F(AccountInGame, IsTheSameAfterARestartAndACutLine) {
    PlayAs("veteran");
    Ask("changeName", New<ChangeNameArgs>("Heron"));
    Ask("openChest", New<OpenChestArgs>(0));
    Until([&] { return Shown().slots[0]->chestType == ChestType::None; });
    EXPECT_EQ(Shown().name, "Heron");
    auto before = State();
    auto heard = *ReadFile(game.folder + "/server.log");
    EXPECT_NE(heard.find("profile.changeName {\"playerName\":\"Heron\"}"), std::string::npos);

    Ask("openChest", New<OpenChestArgs>(0));
    Until([&] { return game.TakeLog().find("refuses profile.openChest: slot 0 is empty") != std::string::npos; });
    EXPECT_EQ(State(), before);

    server->CutOff();
    Until([&] { return !game.Get<GlobalController>()->isConnectWithServer; });
    Shown().ammo = 0;
    Pass(1.6f);  // then it connects again
    Until([&] { return Shown().ammo != 0; });
    EXPECT_EQ(State(), before);
    PlayAs("veteran");
    EXPECT_EQ(State(), before);
}

}
