export const DOUBLES_SOLO_INTRO = 'Você controla duas mãos. Esvazie qualquer uma delas para vencer a rodada.';

export const MATCH_SUGGESTION_NOTE =
  'As sugestões de partidas podem priorizar jogadores de nível próximo, conforme a disponibilidade.';

export const DOMINO_MATCH_RULES = {
  targetScore: 6,
  openingRule:
    'Na primeira rodada da partida, começa quem tem a maior carroça (6:6, depois 5:5 e assim por diante). Sem carroças, começa a maior peça (6:5, 6:4 e assim por diante). Nas rodadas seguintes, começa quem venceu a anterior, com qualquer peça. Depois de uma tranca empatada, volta a valer a maior carroça.',
  mode1v1:
    'Individual 2P: 6 peças para cada jogador; as outras ficam fora e não há compra. Na tranca, vence a menor soma na mão; se houver empate, ninguém pontua. Cada jogada tem seu relógio e, depois dele, corre a reserva da partida. Reserva zerada é derrota por W.O.',
  timeClock:
    'O relógio da jogada é o tempo para jogar ou passar. Depois dele, corre a reserva da partida, que continua de uma rodada para a outra. Com a reserva zerada, o jogador perde (W.O. ou, no modo de quatro jogadores, OUT). Quem perde a conexão tem o prazo configurado para voltar, e o relógio da mesa continua correndo.',
};

export const DOMINO_FFA_RULES = {
  targetScore: 3,
  summary:
    'Quatro jogadores, cada um por si: 6 peças para cada um e 4 separadas, sem compra. Simples e carroça valem 1 ponto; Lá e ló e cruzada, 2. Com 3 pontos, vence a partida. Em torneios, a mesa pode ter 2 ou 3 jogadores: 6 peças para cada um, sem compra, e as que sobram ficam fora.',
  blocked: 'Na tranca, a menor soma na mão ganha 1 ponto. Empate na menor soma: ninguém pontua.',
  leaving:
    'Quem sai é eliminado: suas peças saem do jogo, sua vez é pulada e a partida segue com os demais. Quem sai perde a entrada. Quem zera a reserva de tempo sai (OUT) na hora. Só jogar uma peça zera a contagem antiga de tempos esgotados. Se restar um jogador, ele vence por W.O. na hora. Se todos saírem, o prêmio vai para o último a sair.',
  disconnect:
    'Se a conexão cair, o relógio da mesa continua correndo (jogada e reserva). O jogador tem 3 minutos para voltar, e vale o que vier primeiro: a reserva zerar ou o prazo acabar. Quem não volta sai da partida.',
  prize:
    'O prêmio é a soma das quatro entradas menos a taxa da casa, para um único vencedor. Vale a taxa em vigor quando a mesa fecha.',
  openingRule:
    'A rodada 1 começa com a maior carroça (6:6, depois 5:5 e assim por diante) ou, sem carroças, com a maior peça (6:5, 6:4 e assim por diante). As seguintes começam com quem venceu a anterior. Depois de uma tranca empatada, volta a valer a maior carroça.',
};

export const DOMINO_DOUBLES_SOLO_RULES = {
  targetScore: 6,
  summary:
    'Duas pessoas, cada uma com duas mãos de 6 peças (Mão 1 e Mão 2). As 4 peças que sobram ficam fora da rodada, e não há compra. Cada pessoa vê as suas duas mãos e, das mãos do adversário, só a quantidade de peças.',
  turns:
    'A vez segue esta ordem: A Mão 1 → B Mão 1 → A Mão 2 → B Mão 2. Só joga a mão da vez: não dá para escolher a mão nem mudar peças de uma para a outra.',
  pass: 'A mão da vez que não tem peça que encaixe passa sozinha, mesmo que a outra mão da mesma pessoa pudesse jogar.',
  win: 'Quem esvazia qualquer uma das mãos vence a rodada. Pontos como no 2x2: simples 1, carroça 2, lá e lô 3, cruzada 4.',
  blocked:
    'Quatro passes seguidos trancam a rodada. Somam-se as duas mãos de cada pessoa, e a menor soma ganha 1 ponto. Empate: ninguém pontua.',
  openingRule:
    'A rodada 1 começa com a maior carroça ou, sem carroças, com a maior peça, e é essa peça que abre. As seguintes começam com a mão que venceu a anterior, com qualquer peça. Depois de uma tranca empatada, volta a valer a maior carroça.',
  leaving: 'Sair ou zerar a reserva de tempo é derrota por W.O. A reserva é uma só para as duas mãos.',
};
