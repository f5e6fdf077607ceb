export const locationPermissionWhyText =
  'Usamos sua localização só para conferir partidas pagas e reduzir combinações indevidas, conforme a LGPD.';

export const locationPermissionRetryHint =
  'Quando a permissão estiver liberada, toque em “Tentar novamente” para continuar de onde parou.';

export const locationPermissionBlockedInstructions = [
  'Toque no ícone de cadeado ou informações ao lado do endereço do site.',
  'Abra Permissões ou Configurações do site e permita Localização.',
  'Se a permissão estiver bloqueada no Android, abra Ajustes > Apps > Chrome > Permissões > Localização e permita o uso.',
  'Volte ao Pedravox e toque em “Tentar novamente”.',
];
