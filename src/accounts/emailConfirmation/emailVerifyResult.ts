/** "reloaded": the address bar does not keep the token of the link. */
export type EmailVerifyStatus = 'loading' | 'success' | 'error' | 'reloaded';

interface EmailVerifyTexts {
  title: string;
  line?: string;
}

const DONE_LINE = 'Você pode fechar esta página e continuar no Pedravox.';

const RELOADED_TEXTS: EmailVerifyTexts = {
  title: 'Esta página foi recarregada.',
  line: 'Se o e-mail ainda não foi confirmado, abra de novo o link que enviamos.',
};

const VERIFY_TEXTS: Record<EmailVerifyStatus, EmailVerifyTexts> = {
  loading: { title: 'Confirmando e-mail…' },
  success: { title: 'E-mail confirmado com sucesso.', line: DONE_LINE },
  error: {
    title: 'Link inválido ou expirado.',
    line: 'Solicite um novo link de confirmação no aplicativo, se necessário.',
  },
  reloaded: RELOADED_TEXTS,
};

const CHANGE_TEXTS: Record<EmailVerifyStatus, EmailVerifyTexts> = {
  loading: { title: 'Confirmando alteração de e-mail…' },
  success: { title: 'E-mail atualizado com sucesso.', line: DONE_LINE },
  error: {
    title: 'Este link venceu.',
    line: 'Ele vale 24 horas. Peça outro em Segurança da conta, na opção E-mail.',
  },
  reloaded: RELOADED_TEXTS,
};

const REFUSED_CHANGE_TEXTS = new Map<string, EmailVerifyTexts>([
  [
    'LINK_ALREADY_USED',
    {
      title: 'Este link já foi usado.',
      line: 'O e-mail da conta pode já ter sido alterado. Para trocar de novo, peça outro link em Segurança da conta, na opção E-mail.',
    },
  ],
  [
    'EMAIL_IN_USE',
    {
      title: 'Este e-mail já está em uso.',
      line: 'Escolha outro endereço em Segurança da conta, na opção E-mail.',
    },
  ],
]);

/** The code counts for a refused change of the e-mail only. */
export function emailVerifyTexts(
  status: EmailVerifyStatus,
  isChange: boolean,
  errorCode = '',
): EmailVerifyTexts {
  if (!isChange) return VERIFY_TEXTS[status];
  return (status === 'error' && REFUSED_CHANGE_TEXTS.get(errorCode)) || CHANGE_TEXTS[status];
}

/** The server answers with a page for people; the code stands in a header, or else somewhere in the page. */
export function emailVerifyErrorCode({ headers, data }: { headers: object; data: unknown }): string {
  const header = Object.entries(headers).find(([name]) => name.toLowerCase() === 'x-error-code')?.[1];
  if (typeof header === 'string' && header) return header;
  return /\bdata-error-code\s*=\s*["']([A-Z0-9_]+)["']/.exec(String(data))?.[1] ?? '';
}
