import { useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { useIsLowWindow } from '../../theme/useIsLowWindow';
import { clearKycDraft, saveKycDraft } from '../kycDraft';
import { kycDocumentsReady, trackKycFunnel } from './kycFunnel';
import { kycNextBlockReason, kycStepHint, shouldShowRgCpfPhotoSlot } from '../kycRules';
import type { KycStatus } from '../kycStatus';
import { displayReviewNote } from '../personalData/cpfRefusal';
import { NO_DOCUMENTS, withPhoto, type KycDocuments } from './kycDraftRecord';
import type { KycDocumentType, KycPhotoSlot, KycPreparedPhoto } from './kycPhoto';
import { restoreKycDraft } from './restoreKycDraft';
import { useKycPhotoPicker } from './useKycPhotoPicker';
import { useKycUpload } from './useKycUpload';

const READY_EVENTS = {
  front: 'kyc_front_ready',
  back: 'kyc_back_ready',
  selfie: 'kyc_selfie_ready',
  cpf_document: null,
} as const;

interface KycWizardOptions {
  status: KycStatus | null;
  onSent: () => void;
  onConflict: () => void | Promise<void>;
  /** What was begun before the app was closed is there again. */
  onResumed: () => void;
}

/** 0 the kind of document, 1 its photos, 2 the selfie. */
const firstOpenStep = ({ docType, front, selfie }: KycDocuments): number => {
  if (selfie) return 2;
  return front || docType ? 1 : 0;
};

/** The way from the choice of a document to its upload. What the player lays down on it outlives the app. */
export function useKycWizard({ status, onSent, onConflict, onResumed }: KycWizardOptions) {
  const [step, setStep] = useState(0);
  const [documents, setDocuments] = useState(NO_DOCUMENTS);
  /** A camera comes back to what there is by then. */
  const latest = useRef(documents);
  const hasActed = useRef(false);
  /** Counts the presses that led nowhere. */
  const [refusals, setRefusals] = useState(0);
  /** The screen's. */
  const column = useRef<ScrollView>(null);
  /** Where the step begins in it. */
  const stepTop = useRef(0);
  const isLow = useIsLowWindow();

  const hold = (next: KycDocuments) => {
    hasActed.current = true;
    latest.current = next;
    setDocuments(next);
  };

  const keep = (next: KycDocuments) => {
    const kept = shouldShowRgCpfPhotoSlot(next.docType) ? next : withPhoto(next, 'cpf_document', null);
    hold(kept);
    const { docType, front, selfie } = kept;
    if (kycDocumentsReady(docType, { hasFront: front !== null, hasSelfie: selfie !== null }))
      void trackKycFunnel('kyc_documents_ready', { documentType: docType });
    return saveKycDraft(kept);
  };

  const restart = () => {
    hold(NO_DOCUMENTS);
    setStep(0);
    upload.forgetTrouble();
    void clearKycDraft();
  };

  const upload = useKycUpload({
    keep,
    onSent: () => {
      restart();
      onSent();
    },
    onConflict,
  });

  const picker = useKycPhotoPicker({
    rememberSlot: (slot) => saveKycDraft(latest.current, slot),
    storePhoto: (slot: KycPhotoSlot, photo: KycPreparedPhoto) => {
      void keep(withPhoto(latest.current, slot, photo));
      const event = READY_EVENTS[slot];
      if (event) void trackKycFunnel(event, { documentType: latest.current.docType });
    },
  });

  useEffect(() => {
    let hasLeft = false;
    void restoreKycDraft().then((draft) => {
      if (!draft || hasLeft || hasActed.current) return;
      void keep(draft);
      const open = firstOpenStep(draft);
      setStep(open);
      if (open > 0) onResumed();
    });
    return () => {
      hasLeft = true;
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, as the screen comes up
  }, []);

  const { docType, front, back, selfie } = documents;
  const photos = { hasFront: front !== null, hasBack: back !== null, hasSelfie: selfie !== null };
  const missing = kycNextBlockReason({ step, docType, ...photos });

  const refuse = (code: string) => {
    setRefusals(refusals + 1);
    void trackKycFunnel('kyc_next_blocked', { code });
  };

  /** On a phone that lies, the page's head alone would fill the window. */
  const goTo = (next: number) => {
    setStep(next);
    requestAnimationFrame(() =>
      column.current?.scrollTo({ y: isLow ? stepTop.current : 0, animated: false }),
    );
  };

  return {
    /** 3 while the documents are on their way. */
    step: upload.isBusy ? 3 : step,
    documents,
    column,
    noteStepPlace: ({ nativeEvent }: LayoutChangeEvent) => {
      stepTop.current = nativeEvent.layout.y;
    },
    refusals,
    isBlocked: missing !== null,
    hint: kycStepHint(step, missing, photos),
    /** Why the last documents were refused. */
    formerRefusal:
      status?.documents === 'REJECTED' && status.reviewNotes
        ? displayReviewNote(status.reviewNotes, true)
        : '',
    uploadPercent: upload.percent,
    uploadTrouble: upload.trouble,
    isCameraRefused: picker.isCameraRefused,
    preparing: picker.preparing,
    pick: picker.pickImage,
    chooseType: (chosen: KycDocumentType) => {
      void keep({ ...latest.current, docType: chosen });
      void trackKycFunnel('kyc_document_type_selected', { documentType: chosen });
    },
    removePhoto: (slot: KycPhotoSlot) => void keep(withPhoto(latest.current, slot, null)),
    next: () => (missing ? refuse(missing.code) : goTo(step + 1)),
    back: () => goTo(step - 1),
    submit: () => {
      if (docType && front && selfie) void upload.send(documents);
      else refuse('MISSING_SELFIE');
    },
    restart,
  };
}

export type KycWizard = ReturnType<typeof useKycWizard>;
