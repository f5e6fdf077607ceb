import type { Service } from '../service';
import { settings } from '../settings';
import { DEEDS, type Deed, type Doings } from './deeds';

interface Unlocked {
  coins: number;
  /** The player was shown it. */
  isSeen: boolean;
}

const isPossible = ({ modes = [] }: Deed): boolean =>
  modes.every((mode) => settings.gameModes.includes(mode));

const progressOf = ({ items, count }: Deed, doings: Doings): number =>
  items?.(doings).length ?? count?.(doings) ?? 0;

/** What is reached stays reached, is paid once and celebrated once. */
export class Achievements {
  /** By player and key. */
  private readonly unlocked = new Map<string, Map<string, Unlocked>>();

  constructor(
    private readonly service: Pick<Service, 'clubCoins'>,
    private readonly doingsOf: (playerId: string) => Doings,
  ) {}

  /** Unlocks what has been reached since. */
  review(playerId: string): void {
    const unlocked = this.of(playerId);
    const doings = this.doingsOf(playerId);
    for (const deed of DEEDS)
      if (!unlocked.has(deed.key) && progressOf(deed, doings) >= (deed.target ?? 1)) {
        this.service.clubCoins.book(playerId, deed.coins, 'achievement', `achievement:${deed.key}`);
        unlocked.set(deed.key, { coins: deed.coins, isSeen: false });
      }
  }

  /** For a past that the player has before the service began: it was paid and celebrated then. */
  remember(playerId: string): void {
    const unlocked = this.of(playerId);
    const doings = this.doingsOf(playerId);
    for (const deed of DEEDS)
      if (progressOf(deed, doings) >= (deed.target ?? 1))
        unlocked.set(deed.key, { coins: deed.coins, isSeen: true });
  }

  see(playerId: string, keys: readonly string[]): void {
    const unlocked = this.of(playerId);
    for (const key of keys) {
      const deed = unlocked.get(key);
      if (deed) deed.isSeen = true;
    }
  }

  records(playerId: string) {
    const unlocked = this.of(playerId);
    const doings = this.doingsOf(playerId);
    return DEEDS.map((deed) => {
      const { key, title, description, coins, target = 1, noun, category, items } = deed;
      const earned = unlocked.get(key);
      return {
        key,
        title,
        description,
        unlocked: earned !== undefined,
        coins,
        creditedCoins: earned?.coins ?? null,
        rewardEnabled: true,
        progress: Math.min(progressOf(deed, doings), target),
        target,
        ...(noun && { progressNoun: noun }),
        ...(category && { category }),
        ...(items && { completedItems: items(doings) }),
        dimmed: !isPossible(deed),
      };
    });
  }

  pendingCelebrations(playerId: string) {
    const unlocked = this.of(playerId);
    return DEEDS.filter(({ key }) => unlocked.get(key)?.isSeen === false).map(({ key, title, coins }) => ({
      key,
      title,
      coins,
    }));
  }

  private of(playerId: string): Map<string, Unlocked> {
    const known = this.unlocked.get(playerId) ?? new Map<string, Unlocked>();
    this.unlocked.set(playerId, known);
    return known;
  }
}
