import { readFileSync } from 'node:fs';
import path from 'node:path';
import { DAY_MS, HOUR_MS, MINUTE_MS, startOfDay, startOfWeek } from '../calendar';
import { seatOf, type PlayedMatch } from '../records/playedMatch';
import type { Service } from '../service';

const MOMENTS = path.join(__dirname, '../../assets/moments');
/** Of all these pictures. */
const SIZE = { width: 623, height: 1280 };

/** The pictures that ready-made players took of their last matches: browsers cannot take any. */
function keepMoment({ clock, records, social }: Service, playerId: string, file: string, back: number) {
  const isPictured = ({ mode, at }: PlayedMatch) =>
    mode === 'INDIVIDUAL_1V1' && at > clock.now() - 6 * DAY_MS;
  const match = records.matchesOf(playerId).filter(isPictured).at(-back);
  if (!match) return undefined;
  const { paidCents, wonCents } = seatOf(match, playerId);
  return social.moments.add(playerId, {
    ...SIZE,
    bytes: readFileSync(path.join(MOMENTS, file)),
    at: match.at,
    game: {
      id: match.id,
      mode: match.mode,
      entryCents: paidCents,
      prizeCents: () => wonCents,
      isOver: () => true,
    },
  });
}

/** Nobody comes to an empty square. All of it is of today, or of this week, however young they are. */
export function beginTalk(service: Service): void {
  const { accounts, clock, social } = service;
  const { chat, moments, wall } = social;
  const now = clock.now();
  const idOf = (name: string) => accounts.findByNickname(name)!.id;
  const [marlene, jorge, bia, nonato] = ['Marlene', 'Jorge', 'Bia', 'Nonato'].map(idOf);
  const [tiao, davi, renata] = ['Tião', 'Davi', 'Renata'].map(idOf);
  const ago = (ms: number, longestMs: number, begin: number) =>
    Math.floor(now - ms * Math.min(1, (now - begin) / longestMs));
  const minutesAgo = (minutes: number) => ago(minutes * MINUTE_MS, HOUR_MS, startOfDay(now));
  const hoursAgo = (hours: number) => ago(hours * HOUR_MS, 2 * DAY_MS, startOfWeek(now));

  keepMoment(service, renata, 'renata-jorge.webp', 2);
  keepMoment(service, renata, 'renata-bia.webp', 1);
  const moment = keepMoment(service, davi, 'davi-marlene.webp', 1);
  const media = moment && {
    media: moments.share(davi, { momentId: moment.id, showEntry: false, showPrize: false }, now + 7 * DAY_MS),
  };

  chat.say(null, 'A praça é de todos: jogue com respeito e nunca passe senha nem código no chat.', {
    at: minutesAgo(58),
  });
  chat.say(jorge, 'Alguém viu meu chapéu na mesa do canto?', { at: minutesAgo(46) });
  chat.say(marlene, 'Vi. Está na cabeceira, esperando quem trouxer o café.', { at: minutesAgo(41) });
  const coffee = chat.say(tiao, 'O café é comigo. A carroça também.', { at: minutesAgo(33) });
  chat.say(nonato, 'Ontem ela dormiu na sua mão.', { at: minutesAgo(31), replyTo: coffee.id });
  chat.say(bia, 'Quem topa uma grátis? É só tocar no meu nome e me desafiar.', { at: minutesAgo(12) });

  const poll = wall.post(null, 'Qual batida dá mais gosto?', {
    at: hoursAgo(47),
    isPinned: true,
    options: ['Simples', 'Carroça', 'Lá e lô', 'Cruzada'],
  });
  [marlene, jorge, bia, nonato, tiao].forEach((id, at) =>
    wall.vote(id, poll.id, ['2', '4', '4', '3', '2'][at]),
  );
  const laugh = wall.post(marlene, 'Perdi três seguidas e ri em todas.', { at: hoursAgo(30) });
  const coffeeDay = wall.post(
    tiao,
    'Sábado tem café antes das partidas. Quem quiser aprender o jogo do meu pai, senta do meu lado.',
    { at: hoursAgo(22) },
  );
  const cake = wall.reply(marlene, coffeeDay, 'Eu levo o bolo de fubá.', { at: hoursAgo(21) });
  wall.reply(jorge, coffeeDay, 'Então eu vou pelo bolo. O dominó é desculpa.', {
    at: hoursAgo(20),
    quoted: cake,
  });
  const proud = wall.post(davi, 'Essa vai pra parede da minha avó.', { at: hoursAgo(3), ...media });
  wall.reply(marlene, proud, 'Tá jogando direitinho, menino.', { at: hoursAgo(2) });
  for (const post of [poll, laugh, coffeeDay, proud])
    for (const id of [marlene, jorge, bia, nonato, tiao]) if (id !== post.authorId) post.likes.add(id);
  // They have read it.
  for (const id of [tiao, davi])
    for (const notice of social.notices.list(id)) social.notices.noteSeen(id, notice.id);
}
