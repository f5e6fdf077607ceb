import { randomUUID } from 'node:crypto';
import type { PushType } from '../../src/navigation/notificationTap';
import type { Account, AccountChanges } from '../accounts/accounts';
import { iso } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';

/** How a check at the partner ends, as its page lets one choose. */
export type PartnerVerdict = 'approved' | 'declined' | 'unreadName' | 'abandoned';

interface PartnerCheck {
  id: string;
  verdict: PartnerVerdict | null;
}

const PARTNER_REFUSAL = 'A selfie ficou diferente da foto do documento. Tente de novo com mais luz.';
const NAME_NOTICE = 'Recebemos sua selfie e seu documento. Falta confirmar o nome.';

/** Who players are: their documents, the review, and the checks at the partner. */
export class Identity {
  /** The partner's check takes the place of the photos. */
  isPartnerFirst = false;
  /** By player, the last one. */
  private readonly checks = new Map<string, PartnerCheck>();
  private readonly reviewNotes = new Map<string, string>();
  private readonly unreadNames = new Set<string>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'inbox' | 'push' | 'withdrawals'>) {}

  /** The body of GET "/kyc/status". */
  status(account: Account) {
    const { id, kycStatus, cpf, cpfVerified, phoneVerified, withdrawPin, withdrawBlockedUntil } = account;
    const isApproved = kycStatus === 'APPROVED';
    const check = this.checks.get(id);
    const isDecided = isApproved || (kycStatus === 'PENDING' && !this.unreadNames.has(id));
    const isPartnerNext = this.isPartnerFirst && !isDecided;
    return {
      kyc_document_status: kycStatus,
      kyc_review_notes: this.reviewNotes.get(id) ?? null,
      // Once documents were sent, their review settles the CPF as well.
      needs_cpf: !cpfVerified && (kycStatus === 'NONE' || !cpf),
      cpf_verified: cpfVerified,
      phone_verified: phoneVerified,
      withdraw_pin_required: isApproved && withdrawPin === null,
      withdraw_ready: isApproved && cpfVerified && phoneVerified && withdrawPin !== null,
      has_withdraw_pin: withdrawPin !== null,
      withdraw_blocked_until: withdrawBlockedUntil && iso(withdrawBlockedUntil),
      // The app takes it for a proof of who the player is.
      first_withdrawal_done:
        isApproved && this.service.withdrawals.of(id).some(({ status }) => status === 'COMPLETED'),
      didit_flow_primary: isPartnerNext,
      // The app takes up again whatever was broken off, also in place of the photos and their review.
      didit: check && isPartnerNext ? { status: check.verdict ?? 'started', can_open: true } : null,
      ...(this.unreadNames.has(id) && {
        document_name_notice: NAME_NOTICE,
        needs_declared_document_name: true,
      }),
    };
  }

  refuseNewDocuments({ cpf, kycStatus }: Account): void {
    if (!cpf) throw new ApiError(409, 'CPF_REQUIRED', 'Digite seu CPF antes de enviar os documentos.');
    if (kycStatus === 'PENDING')
      throw new ApiError(409, 'REVIEW_RUNNING', 'Seus documentos já estão em revisão. Aguarde o resultado.');
    if (kycStatus === 'APPROVED')
      throw new ApiError(409, 'ALREADY_APPROVED', 'Sua identidade já está verificada.');
  }

  takeDocuments(account: Account): void {
    this.refuseNewDocuments(account);
    this.decide(account.id, 'PENDING');
  }

  /** What was reviewed isn't the whole player any more. */
  reviewAgain(playerId: string, changes: Pick<AccountChanges, 'cpf'>): void {
    this.service.accounts.change(playerId, changes);
    this.decide(playerId, 'PENDING');
  }

  approve(playerId: string): void {
    this.decide(playerId, 'APPROVED');
    const { accounts } = this.service;
    if (accounts.find(playerId)?.cpf) accounts.change(playerId, { cpfVerified: true });
    this.tell(playerId, 'kyc_approved', 'Identidade verificada', 'Seus documentos foram aprovados.');
  }

  /** Name and CPF may be what is wrong, so the player can correct both. */
  reject(playerId: string, note: string): void {
    this.decide(playerId, 'REJECTED');
    this.service.accounts.change(playerId, { cpfVerified: false });
    this.reviewNotes.set(playerId, note);
    this.tell(playerId, 'kyc_rejected', 'Envie seus documentos de novo', 'Veja no app o que faltou.');
  }

  /** Gives the id of a new check. */
  startCheck(account: Account): string {
    if (!this.isPartnerFirst)
      throw new ApiError(
        409,
        'CHECK_UNAVAILABLE',
        'Esta verificação não está aberta agora. Envie fotos dos documentos.',
      );
    this.refuseNewDocuments(account);
    const id = randomUUID();
    this.checks.set(account.id, { id, verdict: null });
    return id;
  }

  /** On the partner's page, whose address only the player has. False for a check that is no more. */
  finishCheck(checkId: string, verdict: PartnerVerdict): boolean {
    const [playerId = '', check] = [...this.checks].find(([, { id }]) => id === checkId) ?? [];
    const account = this.service.accounts.find(playerId);
    if (!check || !account) return false;
    // It counts once: what reviewers decide later stands.
    if (check.verdict === null) {
      check.verdict = verdict;
      this.takeVerdict(account, verdict);
    }
    return true;
  }

  /** To others than its player the check does not exist. */
  refuseUnknownCheck({ id }: Account, checkId: string): void {
    if (this.checks.get(id)?.id !== checkId)
      throw new ApiError(404, 'CHECK_NOT_FOUND', 'Esta verificação não existe mais. Comece outra.');
  }

  declareName({ id }: Account, fullName: string): void {
    if (fullName.trim().length < 3)
      throw new ApiError(400, 'NAME_INVALID', 'Digite o nome completo, como está no documento.');
    this.unreadNames.delete(id);
  }

  private takeVerdict({ id, kycStatus }: Account, verdict: PartnerVerdict): void {
    if (kycStatus === 'APPROVED') return;
    if (verdict === 'approved') this.approve(id);
    if (verdict === 'declined') this.reject(id, PARTNER_REFUSAL);
    if (verdict === 'unreadName' && kycStatus !== 'PENDING') {
      this.decide(id, 'PENDING');
      this.unreadNames.add(id);
    }
  }

  /** Also whoever wants no notifications: each was promised to hear of it. */
  private tell(playerId: string, type: PushType, title: string, body: string): void {
    const { accounts, inbox, push } = this.service;
    const { email, emailVerified, phone, phoneVerified } = accounts.find(playerId)!;
    const address = (emailVerified && email) || (phoneVerified && phone);
    if (address) inbox.send(address, `Pedravox: ${title}. ${body}`);
    push.send(playerId, { title, body, data: { type }, lifeMs: settings.reviewNewsMs });
  }

  private decide(playerId: string, kycStatus: Account['kycStatus']): void {
    this.service.accounts.change(playerId, { kycStatus });
    this.reviewNotes.delete(playerId);
    this.unreadNames.delete(playerId);
  }
}
