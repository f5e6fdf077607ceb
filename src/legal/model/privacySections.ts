import {
  COMPANY_ADDRESS,
  COMPANY_CNPJ,
  COMPANY_NAME,
  DATA_AUTHORITY_URL,
  DPO_EMAIL,
  PRIVACY_EMAIL,
} from '../../utils/buildSettings';
import type { LegalSection } from './termsSections';

export const PRIVACY_SECTIONS: readonly LegalSection[] = [
  {
    title: '1. Responsável pelo Tratamento',
    body: `Quem cuida dos seus dados é a ${COMPANY_NAME}, CNPJ ${COMPANY_CNPJ}, com sede em ${COMPANY_ADDRESS}. Ela é a controladora dos dados, como define a LGPD (Lei nº 13.709/2018).`,
  },
  {
    title: '2. Dados Coletados',
    body: `Pedimos só o que o serviço precisa:

• Nome completo, CPF e data de nascimento
• Número de celular, e-mail e estado onde você mora
• Chave Pix, que é o seu CPF
• Foto do documento e selfie, para verificar sua identidade
• Localização, só para confirmar que você está no Brasil nas partidas valendo dinheiro
• Foto de perfil, se você quiser
• Dados das partidas e histórico de transações`,
  },
  {
    title: '3. Finalidade do Tratamento',
    body: `Usamos seus dados para:

• Criar e manter sua conta
• Verificar sua identidade e cumprir as regras do setor
• Fazer depósitos e saques por Pix
• Prevenir fraude e lavagem de dinheiro
• Confirmar que você está no Brasil
• Avisar você sobre sua conta e suas partidas`,
  },
  {
    title: '4. Base Legal',
    body: `A lei nos permite usar seus dados por estes motivos:

• Contrato: sem eles, a conta, as partidas e os pagamentos não funcionam
• Obrigação legal: verificação de identidade, prevenção de fraude e comunicações ao Coaf
• Legítimo interesse: a segurança da plataforma
• Consentimento: mensagens de divulgação, que você pode deixar de receber quando quiser`,
  },
  {
    title: '5. Compartilhamento de Dados',
    body: `Nunca vendemos seus dados. Compartilhamos só o necessário com:

• Banco Inter, para processar o Pix
• Serpro, para validar o CPF
• Parceiros de verificação de identidade, para conferir documento e selfie
• Uma empresa de SMS, para enviar códigos
• Autoridades, quando a lei exige`,
  },
  {
    title: '6. Retenção de Dados',
    body: `Guardamos seus dados enquanto sua conta estiver ativa.

Depois da exclusão, guardamos os dados financeiros por 5 anos, como manda a lei contra a lavagem de dinheiro (Lei nº 9.613/1998). Guardamos também seu CPF e, se você pediu a autoexclusão, seu telefone: se você voltar, ela, as pausas e os limites que pediu continuam valendo. Os outros dados são apagados em até 30 dias.`,
  },
  {
    title: '7. Seus Direitos (LGPD — Art. 18)',
    body: `Você pode:

• Confirmar se usamos seus dados e ter acesso a eles
• Corrigir dados incompletos ou errados
• Levar seus dados com você, pela exportação
• Pedir a exclusão dos dados que usamos com o seu consentimento
• Retirar o consentimento
• Recusar um uso dos seus dados

Use os botões abaixo para exercer seus direitos.`,
  },
  {
    title: '8. Segurança',
    body: `É assim que protegemos seus dados:

• Eles viajam criptografados entre o seu aparelho e o nosso serviço
• Sua senha e seu PIN são guardados de um jeito que nem nós conseguimos ler
• Códigos por SMS confirmam que é você nas ações mais delicadas
• Os certificados que usamos com os bancos ficam em um cofre digital`,
  },
  {
    title: '9. Cookies e Dados de Uso',
    body: `Não usamos cookies de outras empresas para acompanhar você. Os dados de uso nos ajudam a encontrar falhas e são anonimizados: não guardamos neles seu nome, seu CPF nem seu contato. Só traçamos seu perfil para publicidade se você autorizar.`,
  },
  {
    title: '10. Contato e DPO',
    body: `Privacidade: ${PRIVACY_EMAIL}
Encarregado de dados (DPO): ${DPO_EMAIL}
Autoridade Nacional de Proteção de Dados: ${DATA_AUTHORITY_URL}`,
  },
];
