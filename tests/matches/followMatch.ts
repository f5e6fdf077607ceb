import type { Match } from '../../backend/match/match';
import { tableView } from '../../backend/match/tableView';
import { normalizeGameState } from '../../src/table/rules/normalizeGameState';
import { tableText, turnText, type Play } from './messages';

/** A match as it truly was. */
export interface Course {
  /** By player: every table that could be seen, in order. */
  tables: Map<string, string[]>;
  /** By player. */
  plays: Map<string, Play[]>;
  /** By turn: epoch ms. The player's reserve brings a second one. */
  deadlines: Map<string, number[]>;
  lastTurn: string;
  /** From one play, draw or pass to the next. */
  longestWaitMs: number;
  /** Epoch ms; 0 while the match goes on. */
  endedAt: number;
}

/** Writes down what happens at a table, from now on. */
export function followMatch(match: Match): Course {
  const people = match.people().map(({ id }) => id);
  const course: Course = {
    tables: new Map(people.map((id) => [id, []])),
    plays: new Map(people.map((id) => [id, []])),
    deadlines: new Map(),
    lastTurn: '',
    longestWaitMs: 0,
    endedAt: 0,
  };
  let { seq, round } = match;
  let changedAt = Date.now();

  const noteAction = () => {
    const { turn, board } = round;
    round = match.round;
    course.longestWaitMs = Math.max(course.longestWaitMs, Date.now() - changedAt);
    changedAt = Date.now();
    const played = round.board.length > board.length && round.board.at(-1);
    if (!played) return;
    const tile = played.tile.join('-');
    course.plays.get(match.seats[turn].id)?.push({ turn: course.lastTurn, tile });
  };

  const noteTable = () => {
    if (match.round !== round) noteAction();
    for (const [id, tables] of course.tables) {
      const table = tableText(normalizeGameState(tableView(match, id)));
      if (tables.at(-1) !== table) tables.push(table);
    }
    const turn = turnText({ roundNumber: match.roundNumber, turnCount: match.round.turnCount });
    course.lastTurn = turn;
    if (match.stage !== 'playing') return;
    course.deadlines.set(turn, [...(course.deadlines.get(turn) ?? []), match.turnClock.deadlineAt]);
  };

  // The number rises right before the table is shown.
  Object.defineProperty(match, 'seq', {
    get: () => seq,
    set: (next: number) => {
      seq = next;
      noteTable();
    },
  });
  noteTable();
  void match.ended.then(() => {
    course.endedAt = Date.now();
    noteTable();
  });
  return course;
}
