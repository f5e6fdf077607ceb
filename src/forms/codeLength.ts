/** Of every code and PIN that the player types. */
export const CODE_LENGTH = 6;
/** Some requests take shorter codes too. */
export const MIN_CODE_LENGTH = 4;
