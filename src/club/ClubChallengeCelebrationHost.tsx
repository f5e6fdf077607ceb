/** Celebrates the club's rewards, once each. Mounted anew for each player. */
export const ClubChallengeCelebrationHost = () => null;
