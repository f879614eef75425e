/*
 * Confirmation dialogs that block or unblock a customer on WhatsApp or Telegram. Each exported
 * dialog picks its ban or unban mutation by `isBlocking` and hands it, with its own texts, to one
 * shared dialog, which runs it on confirmation and then tracks the event. The props that an
 * exported dialog doesn't take out by name form the target of the mutation, so a prop added to one
 * of them reaches the mutation too unless it is destructured first.
 */
import { getBanEventProperties } from "@/customer-details/ban/ban-event";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { showToast } from "@/design-system/toast/toasts";
import type { RunOptions } from "@/design-system/toast/use-async-action";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { track } from "@/services/analytics/analytics.instance";
import type { BlockTarget } from "@/services/channels/channel-blocks";
import {
  useBanTelegramUser,
  useBanWhatsAppUser,
  useUnbanTelegramUser,
  useUnbanWhatsAppUser,
} from "@/services/channels/channel-blocks.update";
import type { TelegramBanTarget } from "@/services/telegram/telegram.types";
import { WhatsAppApiError } from "@/services/whatsapp/whatsapp.instance";
import { type WhatsAppBanTarget, WhatsAppErrorCode } from "@/services/whatsapp/whatsapp.types";
import { BLOCK_CHANNEL_NAMES } from "./channel-block-modal";

/**
 * Keyed by WhatsApp error code. `Partial` makes a lookup possibly undefined, which is the normal
 * case for a code that has no text of its own.
 */
const REFUSALS: Partial<Record<string, string>> = {
  [WhatsAppErrorCode.NotRegistered]: "Couldn't block customer on not registered number.",
  [WhatsAppErrorCode.ReEngagementRequired]: "Couldn't block customer. They haven't messaged you in the last 24 hours.",
};

/** Shows a refusal that WhatsApp's rules explain, which is no failure to report. */
function handleRefusal(error: unknown): boolean {
  // Falsy in two cases: false for an error of another class, undefined for a code without an
  // entry. Both return false without a toast. An error with the code `ReEngagementRequired` shows
  // the 24 hours text and returns true.
  const content = error instanceof WhatsAppApiError && REFUSALS[error.errorCode];
  if (content) showToast({ kind: "error", content });
  return Boolean(content);
}

interface Direction {
  /** False unblocks. */
  isBlocking: boolean;
  onClose: () => void;
}

interface BlockModalProps extends Direction, Pick<RunOptions, "errorMessage" | "handleError"> {
  channel: BlockTarget["channel"];
  title: string;
  /** Names the customer in the toast. */
  subject: string;
  onConfirm: () => Promise<unknown>;
}

/**
 * `modal` carries the title, the error handling and `onClose` through to `ConfirmModal` untouched.
 */
function BlockModal({ channel, subject, isBlocking, onConfirm, ...modal }: BlockModalProps) {
  const name = BLOCK_CHANNEL_NAMES[channel];

  async function confirm() {
    // A rejected mutation leaves the function here, so a failed attempt isn't tracked and the
    // rejection reaches `ConfirmModal`.
    await onConfirm();
    const { location, path } = getBanEventProperties();
    if (isBlocking) track().chatVisitorBanned({ location, path, channel });
    else track().chatVisitorUnbanned({ location, channel });
  }

  return (
    <ConfirmModal
      {...modal}
      kind="destructive"
      confirmLabel={`${isBlocking ? "Block" : "Unblock"} on ${name}`}
      successMessage={`${subject} ${isBlocking ? "blocked" : "unblocked"} on ${name}.`}
      onConfirm={confirm}
    >
      {isBlocking
        ? `They won't be able to message you on ${name}. They won't be notified that you've blocked them.`
        : `The customer will be able to message you on ${name}. They won't be notified that you've unblocked them.`}
    </ConfirmModal>
  );
}

export function WhatsAppBlockModal({ isBlocking, onClose, ...target }: Direction & WhatsAppBanTarget) {
  const ban = useBanWhatsAppUser();
  const unban = useUnbanWhatsAppUser();
  // The plus is added just for display. The target passed to the mutation keeps the id as it came.
  const number = formatPhoneNumber(`+${target.whatsAppUserId}`);
  // The texts in `REFUSALS` all speak of blocking, so unblocking passes no handler for them.
  return (
    <BlockModal
      {...{ isBlocking, onClose }}
      channel="whatsapp"
      title={`${isBlocking ? "Block" : "Unblock"} ${number}?`}
      subject={number}
      errorMessage={isBlocking ? "Couldn't block customer." : "Couldn't unblock customer."}
      handleError={isBlocking ? handleRefusal : undefined}
      onConfirm={() => (isBlocking ? ban : unban).mutateAsync(target)}
    />
  );
}

type TelegramBlockModalProps = Direction & TelegramBanTarget & { customerName?: string };

/**
 * `customerName` is taken out because it is no part of the ban target. An empty name also becomes
 * "Customer" in the toast, because of `||`.
 */
export function TelegramBlockModal({ isBlocking, onClose, customerName, ...target }: TelegramBlockModalProps) {
  const ban = useBanTelegramUser();
  const unban = useUnbanTelegramUser();
  return (
    <BlockModal
      {...{ isBlocking, onClose }}
      channel="telegram"
      title={isBlocking ? "Block this customer?" : "Unblock this customer?"}
      subject={customerName || "Customer"}
      errorMessage={isBlocking ? "Couldn't block on Telegram." : "Couldn't unblock on Telegram."}
      onConfirm={() => (isBlocking ? ban : unban).mutateAsync(target)}
    />
  );
}
