/*
 * Puts together the head of a customer's details from one customer record: name, contact rows,
 * whereabouts, spend, figures and cart. It keeps no state of its own: edits leave through the save
 * handlers, and a rejected suggestion goes to `updateCustomer`. The name and contact rows share
 * `editable` and its explaining tooltip, but each has its own save handler, so one can be
 * read-only beside the others. One loading flag serves the contact and whereabouts rows, another
 * the spend and the figures.
 */
import type { ReactNode } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { cutName } from "@/foundation/format/ease-layout";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { toCustomerAvatar } from "@/people/customer-avatar";
import { useChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import type { Customer } from "@/services/agent-chat/customer.types";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { track } from "@/services/analytics/analytics.instance";
import { updateCustomer } from "@/services/customer-data/customers.update";
import { useCustomerEmailHidden, useCustomerPhoneHidden } from "@/services/customer-data/hidden-contact-data";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import type { SaveText } from "@/stores/unsaved-texts";
import { LazyCustomerCart } from "../cart/LazyCustomerCart";
import { VipButton, VipPill } from "../vip/VipMarks";
import { CutText } from "./CardRow";
import { ContactSection, CopyDetailButton, type LeadSuggestion } from "./ContactSection";
import styles from "./CustomerCard.module.css";
import { CustomerLocalTime, CustomerLocation, InstagramInfo } from "./CustomerWhereabouts";
import { checkName } from "./contact-checks";
import { EditableText, type EditingProps } from "./EditableText";
import { KeyMetrics } from "./KeyMetrics";
import { LifetimeSpend } from "./LifetimeSpend";

const placement = "customer_card";

interface CustomerCardLabelProps extends EditingProps {
  customer: Customer;
  canMarkAsVip: boolean;
  /**
   * Required although it may be undefined, so whoever renders the label has to pass it on
   * explicitly. Without it, the profile button is left out.
   */
  onGoToProfile: (() => void) | undefined;
}

function CustomerCardLabel({ customer, canMarkAsVip, onGoToProfile, ...editing }: CustomerCardLabelProps) {
  // For the avatar, the visible text and the copy button. The editor starts from the customer's
  // own name or the empty text instead, so the fallback isn't offered there as if it were a name
  // to save.
  const name = customerNameOrFallback(customer.name);
  // One comparison feeds the button, the pill and the analytics event, so they agree with each
  // other.
  const isVip = customer.relationship_level === VIP_LEVEL;
  const actions = (
    <>
      <CopyDetailButton attribute="name" text={name} />
      {canMarkAsVip && (
        <VipButton {...{ isVip, placement }} customerId={customer.id} kind="plain" size="xs" isIconOnly />
      )}
      {onGoToProfile && (
        <Button
          kind="plain"
          size="xs"
          icon={OpenInNew}
          aria-label="View customer profile"
          tooltipContent="View customer profile"
          tooltipProps={{ kind: "invert", placement: "bottom", portal: true }}
          onClick={() => {
            // Reported first, because the callback may take the agent away from this card.
            track().customerProfileClicked({ placement, customer_is_vip: isVip });
            onGoToProfile();
          }}
        />
      )}
    </>
  );
  return (
    <div className={styles.label}>
      <Avatar {...toCustomerAvatar(customer, name)} size="sm" status={customer.online ? "available" : undefined} />
      <EditableText
        {...editing}
        field={`${customer.id} name`}
        value={cutName(customer.name) ?? ""}
        check={checkName}
        inputPlaceholder="Enter name"
        actions={actions}
      >
        <div className={styles.name}>
          <CutText text={name} placement="left" />
          {isVip && <VipPill />}
        </div>
      </EditableText>
    </div>
  );
}

/**
 * `onSave` is left out because the card has three texts to save, each through its own handler.
 * `editable` and `nonEditableTooltipText` remain and apply to all three.
 */
interface CustomerCardProps extends Omit<EditingProps, "onSave"> {
  customer: Customer;
  /** The open chat, if there is one. */
  chatId?: string;
  /**
   * Without its handler a text is read-only, even where `editable` is set.
   */
  onNameSave?: SaveText;
  onEmailSave?: SaveText;
  /** Gets the number in E.164, or the empty text. */
  onPhoneSave?: SaveText;
  /** More than the given is about to be known about the customer. */
  isLoading?: boolean;
  /** Shows the figures as loading. */
  isPendingCustomerUpdate?: boolean;
  canMarkAsVip?: boolean;
  /** Opens the customer's profile. Left out where the card leads nowhere new. */
  onGoToProfile?: () => void;
  /**
   * Not enough by itself: a suggestion also needs the save handler of its field, since accepting
   * goes through it.
   */
  canAcceptSuggestions?: boolean;
  /** `CardRow`s after the card's own. */
  additionalDetails?: ReactNode;
  additionalActions?: ReactNode;
}

/** Who the customer is: the head of a details panel. `useCustomerEdits` gives its save handlers. */
export function CustomerCard({
  customer,
  chatId,
  onNameSave,
  onEmailSave,
  onPhoneSave,
  isLoading = false,
  isPendingCustomerUpdate = isLoading,
  canMarkAsVip = true,
  onGoToProfile,
  canAcceptSuggestions = false,
  additionalDetails,
  additionalActions,
  ...editing
}: CustomerCardProps) {
  // A hidden detail loses its whole row, with any suggestion for it, rather than having its value
  // masked.
  const isEmailHidden = useCustomerEmailHidden();
  const isPhoneHidden = useCustomerPhoneHidden();
  // Called without a chat as well, since hooks have to run on every render.
  const channelData = useChatChannelMetadata(chatId);
  const geolocation = getVisit(customer)?.geolocation;
  // Most customers from a messaging channel have no location.
  const isFromChannel = Boolean(channelData.sourceChatChannel);
  // A skeleton would promise a location that a messaging channel rarely brings. With `isLoading`
  // and `isFromChannel` both true this is false, so an empty location and an unknown local time
  // leave no row at all.
  const isLocating = isLoading && !isFromChannel;

  // Gives undefined, and so no suggestion, unless the card may accept them, the record holds one
  // and the field can be saved. `ContactSection` still prefers the field's own value over the
  // result.
  function getSuggestion(
    field: "suggested_email" | "suggested_phone_number",
    onAccept: ((value: string) => void) | undefined,
  ): LeadSuggestion | undefined {
    const value = customer[field];
    if (!canAcceptSuggestions || !value || !onAccept) return undefined;
    // Writes null to the suggestion's own field, such as `{ suggested_email: null }`, and leaves
    // `email` alone. A record with null there yields no suggestion on the next render.
    const onReject = () => void updateCustomer({ [field]: null }, customer);
    // A customer who can't be edited still shows the suggestion, but with disabled buttons. An
    // `editable` that was left out counts as false here.
    return { value, onAccept, onReject, isDisabled: !editing.editable };
  }

  // `editing` is what remains of the props: `editable` and the tooltip text. The figures follow
  // `isLoading` unless `isPendingCustomerUpdate` is given, which lets them go on loading after the
  // contact rows are done.
  return (
    <section className={styles.card} aria-label="Customer">
      <CustomerCardLabel {...editing} {...{ customer, canMarkAsVip, onGoToProfile }} onSave={onNameSave} />
      {!isEmailHidden && (
        <ContactSection
          {...editing}
          customerId={customer.id}
          field="email"
          value={customer.email}
          isLoading={isLoading}
          onSave={onEmailSave}
          suggestion={getSuggestion("suggested_email", onEmailSave)}
        />
      )}
      {!isPhoneHidden && (
        <ContactSection
          {...editing}
          customerId={customer.id}
          field="phone"
          value={customer.phone_number}
          isLoading={isLoading}
          onSave={onPhoneSave}
          suggestion={getSuggestion("suggested_phone_number", onPhoneSave)}
        />
      )}
      <InstagramInfo chatChannelData={channelData} />
      <CustomerLocation geolocation={geolocation} shouldHideEmptyLocation={isFromChannel} isLoading={isLocating} />
      <CustomerLocalTime timezone={geolocation?.timezone} isLoading={isLocating} />
      <LifetimeSpend orders={customer.orders} isLoading={isPendingCustomerUpdate} />
      {additionalDetails}
      <KeyMetrics customer={customer} isLoading={isPendingCustomerUpdate} />
      {additionalActions && <div className={styles.footer}>{additionalActions}</div>}
      <LazyCustomerCart customer={customer} className={styles.cart} />
    </section>
  );
}
