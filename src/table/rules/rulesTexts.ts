export const DOUBLES_SOLO_INTRO = 'Você controla duas mãos. Esvazie qualquer uma delas para vencer a rodada.';

export const MATCH_SUGGESTION_NOTE =
  'As sugestões de partidas podem priorizar jogadores de nível próximo, conforme a disponibilidade.';

const AFTER_TIED_BLOCK =
  'Se o jogo trancar e der empate, a rodada seguinte volta a começar com a maior carroça.';

const OPENING_RULE = `Na primeira rodada, começa quem tem a maior carroça: 6:6, depois 5:5 e assim por diante. Se ninguém tiver carroça, começa quem tem a maior peça: 6:5, depois 6:4 e assim por diante. Nas outras rodadas, começa quem venceu a anterior, com qualquer peça. ${AFTER_TIED_BLOCK}`;

export const DOMINO_MATCH_RULES = {
  targetScore: 6,
  openingRule: OPENING_RULE,
  mode1v1:
    'Individual 2P: cada um recebe 6 peças; as outras ficam no dorme. Só há compra nas mesas com “Comprar peças” ligado. Se o jogo trancar, ganha a menor soma na mão; empate não vale ponto. Quando o tempo da jogada acaba, corre a sua reserva. Se ela zerar, você perde por W.O.',
  timeClock:
    'Cada jogada tem um tempo. Quando ele acaba, corre a sua reserva, que é uma só para a partida inteira. Se a reserva zerar, você perde por W.O.; em mesas de quatro, você sai da partida (OUT). Se a conexão cair, você tem um prazo para voltar, mas o relógio não para.',
};

export const DOMINO_FFA_RULES = {
  targetScore: 3,
  summary:
    'Quatro jogadores, cada um por si. Cada um recebe 6 peças; 4 ficam no dorme, sem compra. Batida simples ou de carroça vale 1 ponto. Lá e ló ou cruzada, 2. Quem chega a 3 pontos vence. Em torneios, a mesa pode ter 2 ou 3 jogadores, com 6 peças cada um; as que sobram ficam no dorme, sem compra.',
  blocked: 'Se o jogo trancar, a menor soma na mão ganha 1 ponto. Empate na menor soma: ninguém pontua.',
  leaving:
    'Quem sai perde a entrada: suas peças ficam fora, sua vez é pulada e a partida segue com os demais. Quem zera a reserva de tempo também sai na hora (OUT). A contagem das vezes em que seu tempo esgotou só volta a zero quando você joga uma peça. Se sobrar uma pessoa, ela vence por W.O. na hora. Se todos saírem, o prêmio fica com quem saiu por último.',
  disconnect:
    'Se sua conexão cair, você tem 3 minutos para voltar, mas o tempo da jogada e a reserva continuam correndo. Se a reserva zerar ou os 3 minutos acabarem, você sai da partida.',
  prize:
    'Só uma pessoa vence e leva as quatro entradas, menos a taxa de serviço. Vale a taxa do momento em que a mesa se completa.',
  openingRule: OPENING_RULE,
};

export const DOMINO_DOUBLES_SOLO_RULES = {
  targetScore: 6,
  summary:
    'Duas pessoas, cada uma com duas mãos de 6 peças (Mão 1 e Mão 2). As 4 que sobram ficam no dorme, sem compra. Você vê as suas duas mãos; das mãos do adversário, só quantas peças há.',
  turns:
    'As mãos se alternam: sua Mão 1 → Mão 1 do adversário → sua Mão 2 → Mão 2 do adversário. Só joga a mão da vez: não dá para escolher a mão nem passar peças de uma para a outra.',
  pass: 'Se a mão da vez não tiver jogada, ela passa sozinha, mesmo que a sua outra mão pudesse jogar.',
  win: 'Quem bate com qualquer uma das duas mãos vence a rodada. Pontos: simples 1, carroça 2, lá e lô 3, cruzada 4.',
  blocked:
    'Se as quatro mãos passarem em seguida, o jogo tranca. Conta a soma das duas mãos de cada pessoa: a menor ganha 1 ponto. Empate: ninguém pontua.',
  openingRule: `Na primeira rodada, a maior carroça abre o jogo; se ninguém tiver carroça, a maior peça. Nas outras, começa a mão que venceu a anterior, com qualquer peça. ${AFTER_TIED_BLOCK}`,
  leaving:
    'Se você sair ou zerar a reserva de tempo, perde por W.O. A reserva é uma só para as suas duas mãos.',
};
