import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import Flag from 'lucide-react-native/icons/flag';
import Layers from 'lucide-react-native/icons/layers';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import LogOut from 'lucide-react-native/icons/log-out';
import Medal from 'lucide-react-native/icons/medal';
import Shield from 'lucide-react-native/icons/shield';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Ticket from 'lucide-react-native/icons/ticket';
import UserCog from 'lucide-react-native/icons/user-cog';
import { useEffect } from 'react';
import { useClubChallengesStore } from '../../club/clubChallenges.store';
import { readKycStatus } from '../../identity/kycStatus';
import { openRoute } from '../../navigation/navigationRef';
import { useServerData } from '../../services/useServerData';
import { IconUserPlus } from '../../theme/icons';
import { challengesNote, verificationNote } from './profileMenu';
import { MenuRow } from './MenuRow';

const HERE = { navContext: 'perfil' };

/** Closed in this build: the tournaments themselves lead to the tickets. */
const MY_TICKETS_MENU_ENABLED: boolean = false;

const MISSING = { subtitle: 'Não foi possível carregar' };

function VerificationRow() {
  const { data: status, failure } = useServerData('/kyc/status', readKycStatus, { tellsOwnErrors: true });
  return (
    <MenuRow
      icon={ShieldCheck}
      title="Verificação de conta"
      {...(failure && !status ? MISSING : verificationNote(status))}
      onPress={() => openRoute('KYC')}
    />
  );
}

function ChallengesRow() {
  const view = useClubChallengesStore((state) => state.view);
  const isAwaited = useClubChallengesStore(({ status }) => status !== 'error') && !view;
  useEffect(() => void useClubChallengesStore.getState().refresh(), []);
  return (
    (isAwaited || view?.enabled) && (
      <MenuRow
        icon={Flag}
        title="Desafios do Clube"
        {...challengesNote(view)}
        onPress={() => openRoute('ClubChallenges', HERE)}
      />
    )
  );
}

/** All that the profile leads to. */
export const ProfileMenu = ({ onSignOut }: { onSignOut: () => void }) => (
  <>
    <ChallengesRow />
    <MenuRow
      icon={IconUserPlus}
      title="Indique amigos"
      subtitle="Compartilhe seu link e acompanhe indicações"
      onPress={() => openRoute('ReferFriends', HERE)}
    />
    <MenuRow
      icon={Sparkles}
      title="Loja e Coleção"
      subtitle="Avatares, fundos, títulos e reações"
      onPress={() => openRoute('ShopCollection', { ...HERE, pane: 'shop' })}
    />
    <MenuRow
      icon={Medal}
      title="Ranking"
      subtitle="Classificação e ligas"
      onPress={() => openRoute('Leaderboard', HERE)}
    />
    <MenuRow
      icon={Layers}
      title="Como funcionam as ligas?"
      subtitle="Bronze, Prata, Ouro, Platina e Diamante"
      onPress={() => openRoute('LeagueGuide', HERE)}
    />
    <MenuRow
      icon={ListOrdered}
      title="Histórico de partidas"
      subtitle="Resultados e detalhes das suas mesas"
      onPress={() => openRoute('History', HERE)}
    />
    <MenuRow
      icon={Shield}
      title="Jogo Responsável"
      subtitle="Limites, histórico, pausa e proteção"
      onPress={() => openRoute('ResponsibleGambling')}
    />
    {MY_TICKETS_MENU_ENABLED && (
      <MenuRow
        icon={Ticket}
        title="Minhas inscrições"
        subtitle="Ingressos de torneios presenciais"
        onPress={() => openRoute('MyTickets')}
      />
    )}
    <VerificationRow />
    <MenuRow
      icon={UserCog}
      title="Conta e segurança"
      subtitle="E-mail, telefone, PIN e encerramento de conta"
      onPress={() => openRoute('AccountSecurity')}
    />
    <MenuRow
      icon={CircleQuestionMark}
      title="Ajuda e suporte"
      subtitle="Termos e privacidade"
      onPress={() => openRoute('Terms')}
    />
    <MenuRow icon={LogOut} title="Sair da conta" danger onPress={onSignOut} />
  </>
);
