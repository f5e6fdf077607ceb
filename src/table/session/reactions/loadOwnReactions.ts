/*
 * Fetches the player's cosmetics and writes the equipped reactions and the tomato count to the
 * reaction store in one update, each field read as unknown data.
 */
import { api } from '../../../services/api';
import { asFinite, asList, asRecord, asText } from '../../../utils/readFields';
import type { Reaction } from '../../rules/gameReactions';
import type { GameTable } from '../gameTable';

function readEquipped(inventory: unknown, loadout: unknown): Reaction[] {
  const items = asList(inventory).map(asRecord);
  return asList(asRecord(loadout).reactionIds).flatMap((itemId) => {
    // An equipped id without an item falls back to an empty object, so it has no key and flatMap
    // drops it. The order is that of the loadout, not of the inventory.
    const { reactionKey, iconText, name } = items.find(({ id }) => id === itemId) ?? {};
    const id = asText(reactionKey);
    return id ? { id, label: asText(iconText) || asText(name) || id } : [];
  });
}

/** The reactions that the player has equipped, and the tomatoes. Without an answer all stays as it was. */
export async function loadOwnReactions({ reactions }: GameTable): Promise<void> {
  const cosmetics = await api.get('/cosmetics/me').catch(() => null);
  if (!cosmetics) return;
  const { inventory, loadout, tomatoQuantity } = asRecord(cosmetics.data);
  reactions.state.setState({
    ownReactions: readEquipped(inventory, loadout),
    tomatoCount: asFinite(tomatoQuantity) ?? 0,
  });
}
