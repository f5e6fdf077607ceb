/** A refusal with the words that the player may read. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
    readonly headers: Record<string, string> = {},
  ) {
    super(message);
  }
}

export const sessionRefused = (code: string): ApiError =>
  new ApiError(401, code, 'Sessão expirada. Entre novamente.');

export const invalidBody = (): ApiError =>
  new ApiError(400, 'INVALID_REQUEST', 'Os dados enviados não são válidos. Confira e tente de novo.');
