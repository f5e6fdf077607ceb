import { counted } from '../../utils/counted';
import { formatBrl } from '../../utils/formatBrl';
import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { strangersLine } from '../people/strangersText';

/** Tells the wall who has won a tournament. */
export interface WallChampionCard {
  tournamentId: string;
  tournamentName: string;
  /** One, or a pair. */
  champions: { userId: string; name: string; avatar?: string }[];
  /** Money with its amount, or the name of an item. */
  prize?: string;
  /** Below the prize, each with its own drawing. */
  facts: { kind: 'players' | 'rounds' | 'final'; text: string }[];
}

type Sent = ReturnType<typeof asRecord>;

function prizeLabel({ cosmeticName, prize, prizeType, vipDays }: Sent): string | undefined {
  const amount = asFinite(Number(prize)) ?? 0;
  const money = amount > 0 && `${formatBrl(amount)}${prizeType === 'BONUS' ? ' em bônus' : ''}`;
  const what = money || strangersLine(cosmeticName);
  const days = asFinite(vipDays);
  return what ? `${what}${days ? ` · ${counted(days, 'dia', 'dias')} VIP` : ''}` : undefined;
}

function readFacts({ finalScore, players, rounds, runnersUp }: Sent): WallChampionCard['facts'] {
  const facts: WallChampionCard['facts'] = [];
  const [playerCount, roundCount] = [asFinite(players), asFinite(rounds)];
  const rivals = asList(runnersUp)
    .map((rival) => strangersLine(asRecord(rival).name))
    .filter(Boolean)
    .join(' & ');
  if (playerCount) facts.push({ kind: 'players', text: counted(playerCount, 'jogador', 'jogadores') });
  if (roundCount) facts.push({ kind: 'rounds', text: counted(roundCount, 'rodada', 'rodadas') });
  if (finalScore && rivals) {
    const { champion, runnerUp } = asRecord(finalScore);
    const score = `${asFinite(champion) ?? 0} × ${asFinite(runnerUp) ?? 0}`;
    facts.push({ kind: 'final', text: `Final ${score} contra ${rivals}` });
  }
  return facts;
}

/** Undefined for any other card. */
export function readChampionCard(value: unknown): WallChampionCard | undefined {
  const sent = asRecord(value);
  const tournamentId = asText(sent.tournamentId);
  const champions = asList(sent.champions).map((champion) => {
    const { avatar, name, userId } = asRecord(champion);
    return { userId: String(userId ?? ''), name: strangersLine(name), avatar: asText(avatar) || undefined };
  });
  if (sent.type !== 'TOURNAMENT_CHAMPION' || !tournamentId || champions.length === 0) return undefined;
  return {
    tournamentId,
    tournamentName: strangersLine(sent.tournamentName),
    champions,
    prize: prizeLabel(sent),
    facts: readFacts(sent),
  };
}
