/** What house players say to those who talk to them. Each list is gone through in turn. */
export const HOUSE_LINES = {
  greeting: [
    'Puxa uma cadeira!',
    'O café acabou de sair.',
    'Guardei um lugar no banco pra você.',
    'Chegou na hora boa: tem mesa livre.',
  ],
  invite: [
    'Bora! Toca no meu nome e me desafia que eu aceito.',
    'Eu topo. Manda o desafio por aqui mesmo.',
    'Só se for agora. Me desafia!',
  ],
  question: [
    'Boa pergunta. Na mesa a gente resolve.',
    'Acho que sim. Mas hoje eu já errei duas.',
    'Depende de quem está com a carroça de 6.',
  ],
  remark: ['Falou e disse.', 'Essa eu quero ver na mesa.', 'É isso aí!', 'Nem me fala.'],
  wall: ['Gostei!', 'Essa merece um café.', 'A praça inteira vai ficar sabendo.'],
} as const;

export type Topic = keyof typeof HOUSE_LINES;

const INVITE = /\b(bora|jog[ao]r?|partida|desafi\w+|mesa|topa)\b/i;

export const topicOf = (text: string): Topic =>
  INVITE.test(text) ? 'invite' : text.trimEnd().endsWith('?') ? 'question' : 'remark';

/** By the hour in Brazil. */
export const greetingAt = (hour: number): string =>
  hour < 5 || hour >= 18 ? 'Boa noite' : hour < 12 ? 'Bom dia' : 'Boa tarde';
