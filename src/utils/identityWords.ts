const IN_REVIEW = 'Seus documentos estão em análise, até 48 horas. Avisamos você.';

/** What is said where the player's identity must be known: whoever has sent the documents is not asked for them. */
export const identityWords = (documents: string | undefined, request: string): string =>
  documents === 'PENDING' ? IN_REVIEW : request;
