import type { Announcement } from './announcements';

/** For those who come to a service of their own for the first time. */
export const WELCOME: Announcement = {
  id: 'boas-vindas',
  title: 'Boas-vindas à praça!',
  body_format: 'html',
  html:
    '<p>Puxe uma cadeira, a mesa já está posta.</p>' +
    '<ul>' +
    '<li>Comece por uma <b>mesa grátis</b>: você joga sem gastar nada.</li>' +
    '<li>Nas outras mesas, a entrada e o prêmio aparecem lado a lado, antes de você jogar.</li>' +
    '<li>Quer jogar com alguém que você conhece? Crie um convite e mande o link.</li>' +
    '</ul>' +
    '<p>Boa partida!</p>',
  once: true,
};

export const CLOSING_TONIGHT: Announcement = {
  id: 'pausa-da-madrugada',
  title: 'Manutenção nesta madrugada',
  body: 'Das 3h às 3h30, as mesas descansam. Termine sua partida antes e volte depois do café.',
  everywhere: true,
};
