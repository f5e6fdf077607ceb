/** Players enrol alone, also where they play in pairs. */
export const PARTNER_BY_LOT = 'Sua dupla é sorteada no início.';
