/*
 * Draws the content of a customer's hover card from the customer it is given: name, status,
 * contact details, shopping rows and, when there is a customer id, the actions.
 * CurrentCustomerProfileCard wraps it for callers that hold only part of a customer, looks up the
 * rest and passes on whichever version is available. The `onClose` callback travels down to the
 * profile button, which calls it after starting the navigation.
 */
import { useNavigate } from "react-router";
import { CustomerStatusLine } from "@/conversation/customer-status/CustomerStatusLine";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { getCustomerProfilePath } from "@/foundation/paths/customer-paths";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { Call } from "@/icons/lib/Call";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { toCustomerAvatar } from "@/people/customer-avatar";
import {
  ProfileCard,
  ProfileCardFooter,
  ProfileCardHeader,
  ProfileCardRow,
} from "@/people/profile-card/ProfileCardKit";
import type { Customer } from "@/services/agent-chat/customer.types";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";
import { track } from "@/services/analytics/analytics.instance";
import { useCustomerEmailHidden, useCustomerPhoneHidden } from "@/services/customer-data/hidden-contact-data";
import { useCustomer, VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import { Placeholder } from "../customer-card/CardRow";
import { VipButton, VipPill } from "../vip/VipMarks";
import { ShoppingRows } from "./ShoppingRows";

/**
 * Shared by the analytics events and the VIP button, so that they all report the same place.
 */
const placement = "customer_hover_card";

interface BaseCustomerProfileCardProps {
  customer: Customer;
  /** Without it the card has no actions. */
  customerId?: string;
  onClose: () => void;
}

function ProfileButton({ customerId, isVip, onOpened }: { customerId: string; isVip: boolean; onOpened: () => void }) {
  const navigate = useNavigate();
  function open() {
    track().customerProfileClicked({ placement, customer_is_vip: isVip });
    // The navigation isn't awaited, so the card closes right away.
    void navigate(getCustomerProfilePath(customerId));
    onOpened();
  }
  return (
    <Button size="sm" icon={AccountCircle} fullWidth onClick={open}>
      Profile
    </Button>
  );
}

/** The content of a customer's hover card. */
export function BaseCustomerProfileCard({ customer, customerId, onClose }: BaseCustomerProfileCardProps) {
  const { email, phone_number: phone } = customer;
  // The fallback stands in for a missing name everywhere on the card, including the text that the
  // copy button copies.
  const name = customerNameOrFallback(customer.name);
  const isVip = customer.relationship_level === VIP_LEVEL;
  // Hiding removes the whole row with its copy button. That differs from a missing email or phone,
  // whose row stays and shows a placeholder.
  const hideEmail = useCustomerEmailHidden();
  const hidePhone = useCustomerPhoneHidden();
  // With no text there is no button. The phone is copied as stored, although its row shows it
  // formatted, and it is copied without an analytics event.
  const renderCopy = (text: string | undefined, onCopy?: () => void) =>
    text && <InlineCopyButton textToCopy={text} tooltipPlacement="top" onCopy={onCopy} />;
  return (
    <ProfileCard>
      <ProfileCardHeader
        avatar={
          <Avatar {...toCustomerAvatar(customer, name)} size="lg" status={customer.online ? "available" : undefined} />
        }
        name={name}
        adornment={
          <>
            {renderCopy(name, () => track().customerNameCopied({ placement }))}
            {isVip && <VipPill />}
          </>
        }
        status={<CustomerStatusLine customer={customer} />}
      />
      {!hideEmail && (
        <ProfileCardRow icon={EmailLetter} action={renderCopy(email, () => track().copyCustomerEmail({ placement }))}>
          {email || <Placeholder>No email</Placeholder>}
        </ProfileCardRow>
      )}
      {!hidePhone && (
        <ProfileCardRow icon={Call} action={renderCopy(phone)}>
          {phone ? formatPhoneNumber(phone) : <Placeholder>No phone</Placeholder>}
        </ProfileCardRow>
      )}
      <ShoppingRows customer={customer} />
      {customerId && (
        <ProfileCardFooter>
          <ProfileButton {...{ customerId, isVip }} onOpened={onClose} />
          <VipButton {...{ customerId, isVip, placement }} size="sm" fullWidth />
        </ProfileCardFooter>
      )}
    </ProfileCard>
  );
}

/** The card of a customer who is known only in part, such as a chat's user. */
export function CurrentCustomerProfileCard({ known, onClose }: { known: Customer; onClose: () => void }) {
  // The known part is shown until the lookup returns data. After an error the id is withheld,
  // which removes the footer with the profile and VIP buttons, while the customer's details stay
  // visible.
  const { customer = known, error } = useCustomer(known);
  return <BaseCustomerProfileCard customer={customer} customerId={error ? undefined : customer.id} onClose={onClose} />;
}
