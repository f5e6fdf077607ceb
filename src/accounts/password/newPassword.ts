export const MIN_PASSWORD_LENGTH = 6;

/** What is wrong with a password that is typed twice; empty when it can be sent. */
export function newPasswordError(password: string, confirmation: string): string {
  if (password.length < MIN_PASSWORD_LENGTH) return 'A senha deve ter ao menos 6 caracteres';
  return password === confirmation ? '' : 'As senhas não coincidem';
}
