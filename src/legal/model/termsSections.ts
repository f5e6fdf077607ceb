import { formatBrl } from '../../utils/formatBrl';

/** Paragraphs are parted by an empty line; lines that begin with "• " are a list. */
export interface LegalSection {
  title: string;
  body: string;
}

export const TERMS_SECTIONS: readonly LegalSection[] = [
  {
    title: '1. Aceitação',
    body: `Ao usar o Pedravox, você concorda com estes Termos e com a Política de Privacidade. Se não concordar, não use o aplicativo.`,
  },
  {
    title: '2. Quem pode jogar',
    body: `O Pedravox é para maiores de 18 anos que moram no Brasil e têm CPF próprio. Menores de 18 anos não podem jogar.

Antes de você depositar, jogar valendo dinheiro ou sacar, conferimos sua identidade: você envia um documento oficial com foto e uma selfie. Parceiros especializados nos ajudam nessa verificação.`,
  },
  {
    title: '3. Como funciona',
    body: `As partidas e os torneios são entre jogadores. Você nunca joga contra o Pedravox.

Nas mesas valendo dinheiro, cada pessoa paga uma entrada, e o prêmio sai da soma das entradas. O valor da entrada e o do prêmio aparecem antes de você confirmar.

As peças são distribuídas por sorteio, e o resultado depende principalmente da sua habilidade. Quem perde a partida perde a entrada: jogue só com o dinheiro que não vai fazer falta.`,
  },
  {
    title: '4. Sua conta',
    body: `Cada pessoa pode ter só uma conta, e ela é só sua: não empreste, não venda e não use a de outra pessoa. Contas repetidas ou emprestadas são bloqueadas, e os saques delas ficam retidos até a análise terminar.

Cuide do seu acesso. Não passe a ninguém sua senha, seu PIN de saque ou os códigos que enviamos. Se desconfiar que alguém entrou na sua conta, troque a senha e fale com o suporte.`,
  },
  {
    title: '5. Pagamentos e taxa de serviço',
    body: `Depósitos e saques são feitos só por Pix, sempre de uma conta no seu CPF e para o seu CPF. Se o depósito vier da conta de outra pessoa, o dinheiro volta para ela.

• Depósito: de ${formatBrl(20)} a ${formatBrl(100)} por vez e até ${formatBrl(500)} por dia
• Saque: a partir de ${formatBrl(5)}

Você pode definir limites de depósito menores para você. O primeiro limite e qualquer redução valem na hora; aumentar ou tirar um limite só vale depois de 24 horas.

O saque costuma cair em instantes. Se não cair em até 24 horas, fale com o suporte. Depois de redefinir o PIN de saque, espere 24 horas para sacar.

A taxa de serviço é de 10% da soma das entradas. Exemplo: em uma mesa de duas pessoas com entrada de ${formatBrl(10)}, a soma é de ${formatBrl(20)}, a taxa é de ${formatBrl(2)}, e quem vence recebe ${formatBrl(18)}. Com o Clube, a taxa pode ser menor: a diferença volta para o saldo de quem vence a partida.

Um bônus pode ser usado nas mesas, mas só pode ser sacado depois de liberado. Para isso, jogue 3 vezes o valor dele em entradas. Exemplo: com ${formatBrl(10)} de bônus, são ${formatBrl(30)} em entradas. Se uma oferta tiver prazo ou outra condição, ela avisa antes de você aceitar.`,
  },
  {
    title: '6. Jogo responsável',
    body: `Jogar é diversão, não é fonte de renda. Além dos limites de depósito, você pode definir um orçamento de perda: o máximo que aceita perder em um mês.

• Diminuir o orçamento vale na hora
• Aumentar ou retirar o orçamento só vale a partir do primeiro dia do mês seguinte
• Depositar não aumenta nem zera o orçamento
• O orçamento nunca impede um saque
• Ele limita só novas entradas valendo dinheiro: a partida que já começou vai até o fim

Você também pode pedir a autoexclusão, por 30 dias ou para sempre, em Jogo Responsável ou pelo suporte. Enquanto ela vale, jogos e depósitos ficam bloqueados, e você pode sacar seu saldo.

Se o jogo deixou de ser diversão, procure ajuda. O CVV atende de graça, 24 horas por dia, pelo telefone 188. A rede pública de saúde (SUS) também acolhe você: procure um posto de saúde ou um CAPS.`,
  },
  {
    title: '7. Conduta proibida e segurança',
    body: `Para que o jogo seja justo para todo mundo, é proibido:

• Usar robôs ou programas que jogam por você
• Combinar o jogo com outras pessoas da mesa
• Perder de propósito para passar saldo a alguém
• Ter mais de uma conta
• Esconder ou falsificar sua localização
• Cometer fraude ou lavagem de dinheiro

Para proteger você, acompanhamos as partidas, os pagamentos, o aparelho e a localização. Se algo parecer irregular, podemos reter os saques e suspender a conta durante a análise.

Se a irregularidade for confirmada, a conta é encerrada, e os valores ligados a ela não são pagos. O dinheiro que você depositou e que não fez parte da irregularidade volta por Pix para o seu CPF.

Não concorda com a decisão? Escreva para o suporte com o apelido da conta e peça uma revisão. Uma pessoa da equipe analisa o caso de novo.`,
  },
  {
    title: '8. Propriedade intelectual',
    body: `A marca, os logotipos, o código e o design do Pedravox são nossos. Não use nem copie sem a nossa autorização.`,
  },
  {
    title: '9. Responsabilidades',
    body: `Se uma falha do nosso sistema interromper uma partida, ela é anulada, e as entradas voltam para o saldo de cada pessoa.

Não respondemos pelas decisões que você toma no jogo, nem por falhas da sua conexão ou do seu aparelho.`,
  },
  {
    title: '10. Lei e foro',
    body: `Valem as leis do Brasil, inclusive o Código de Defesa do Consumidor. Se for preciso ir à Justiça, o caso é julgado na cidade onde você mora.`,
  },
  {
    title: '11. Mudanças',
    body: `Quando houver uma mudança importante nestes Termos, avisamos no aplicativo com antecedência. Se você continuar usando o Pedravox depois disso, aceita a mudança. Se não concordar, pode sacar seu saldo e encerrar a conta.`,
  },
];
