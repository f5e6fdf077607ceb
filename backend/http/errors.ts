/** A refusal with the words that the player may read. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    /** What tells the app how to go on; it travels beside the text. */
    readonly details: object = {},
  ) {
    super(message);
  }
}

export const sessionRefused = (code: string): ApiError =>
  new ApiError(401, code, 'Sessão expirada. Entre novamente.');

export const invalidRequest = (status = 400): ApiError =>
  new ApiError(status, 'INVALID_REQUEST', 'Algum campo não está certo. Confira e tente de novo.');
