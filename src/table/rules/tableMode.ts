/*
 * Classifies a table by its mode and its seats. The checks build on one another: a change to the
 * free-for-all test also moves the answers about four sides and drawing.
 */
import { isDoublesSoloMode, isFfaMode } from '../../utils/gameModes';
import type { TableRules } from './types';

interface TableMode {
  mode?: string;
  rules?: TableRules;
}

interface SeatedTable extends TableMode {
  players: readonly unknown[];
}

export const isFfaTable = ({ mode, rules }: TableMode): boolean => isFfaMode(mode) || isFfaMode(rules?.mode);

export const isDuoTable = ({ mode, rules }: TableMode): boolean =>
  isDoublesSoloMode(mode) || isDoublesSoloMode(rules?.mode);

/** People or hands on all sides: a duo table counts. */
export const isFourPlayerTable = (table: SeatedTable): boolean =>
  isFfaTable(table)
    ? table.players.length >= 3
    : Boolean(table.mode?.includes('2V2')) || table.players.length >= 4;

/**
 * A free-for-all of two is not four-sided, yet draws nothing, hence its own check.
 */
export const isDrawingOff = (table: SeatedTable): boolean =>
  isFfaTable(table) || isFourPlayerTable(table) || table.rules?.canDraw === false;
