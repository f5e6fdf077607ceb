import type { GameMode } from '../../utils/gameModes';
import { normalizeGameMode } from '../../utils/gameModes';
import { asRecord, asText } from '../../utils/readFields';

export interface HomePromo {
  imageUrl: string;
  imageUrlMobile: string | null;
}

export interface GameConfig {
  houseEdgePercent: number;
  enabledModes: readonly GameMode[];
  homeDefaultMode: GameMode;
  homePromo: HomePromo | null;
}

const DEFAULT_MODE: GameMode = 'INDIVIDUAL_1V1';

/** What counts until the server has told its own. */
export const FIRST_GAME_CONFIG: GameConfig = {
  houseEdgePercent: 10,
  enabledModes: [DEFAULT_MODE],
  homeDefaultMode: DEFAULT_MODE,
  homePromo: null,
};

const MAX_EDGE_PERCENT = 50;

function readEdge(value: unknown, held: number): number {
  const percent = value === undefined ? NaN : Number(value);
  return percent >= 0 && percent <= MAX_EDGE_PERCENT ? percent : held;
}

function readPromo(value: unknown): HomePromo | null {
  const { imageUrl, imageUrlMobile } = asRecord(value);
  const address = asText(imageUrl);
  return address ? { imageUrl: address, imageUrlMobile: asText(imageUrlMobile) ?? null } : null;
}

/** Of the reply to GET "/game/config": what it leaves out, or gives in another form, stays as it is held. */
export function readGameConfig(reply: unknown, held: GameConfig): GameConfig {
  const { houseEdgePercent, enabledModes, homeDefaultMode, homePromoBanner } = asRecord(reply);
  return {
    houseEdgePercent: readEdge(houseEdgePercent, held.houseEdgePercent),
    enabledModes: Array.isArray(enabledModes)
      ? enabledModes.map(normalizeGameMode).filter((mode) => mode !== null)
      : held.enabledModes,
    homeDefaultMode: normalizeGameMode(homeDefaultMode) ?? DEFAULT_MODE,
    homePromo: readPromo(homePromoBanner),
  };
}
