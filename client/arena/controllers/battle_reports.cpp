#include "client/arena/controllers/player_controller.h"

namespace Kestrova::Client {

void PlayerController::AddCardEnemyToAnalytic(Ref<SquadSpawnData>) {}
int PlayerController::GetUseCardsCount() const { return 0; }
void PlayerController::CardAnalyticsUpdateList(CardInfo::CardType, BattleInfo::Lane, Vector3) {}
void PlayerController::SendBattleEnd(GameResults, int, int, int, ChestType, List<Ref<UsageCardDeckElement>>, int,
                                     BattleType) {}

}
