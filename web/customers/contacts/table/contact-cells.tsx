/*
 * Draws the contacts table cells that need more than a plain number: the name with its avatar, the
 * e-mail or phone, the country and the last activity. Each cell takes the whole customer and picks
 * out what it needs. The user agent and the location belong to the visit, which may be missing;
 * the cells then fall back to the ordinary avatar or leave the country blank.
 */
import { type ContactField, LeadSuggestionControls } from "@/customer-details/customer-card/ContactSection";
import { Avatar } from "@/design-system/avatar/Avatar";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatLastActivityDate } from "@/foundation/format/format-last-activity-date";
import { useNow } from "@/foundation/react/use-now";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { CountryFlag, getCountryIcon } from "@/icons/country-icon";
import { customerAvatarBadge, toCustomerAvatar } from "@/people/customer-avatar";
import type { Customer } from "@/services/agent-chat/customer.types";
import { extractCustomerName } from "@/services/agent-chat/customers/customer-name";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { getLastActivity } from "@/services/agent-chat/customers/get-last-activity";
import { isCustomerVip } from "@/services/customer-data/merged-customers.get";
import { CONTACT_KEYS, getContactSuggestion } from "../../row/contact-suggestion";
import { TextCell } from "../../row/plain-cells";
import { type AiAgentVisitor, detectAiAgentVisitor } from "./ai-agent-visitor";
import styles from "./ContactsTable.module.css";

type Badge = ReturnType<typeof customerAvatarBadge>;

/**
 * The badge is spread last, so its props win over those set here. The tooltip adds the matched
 * marker below the label, which tells agents of the same provider apart.
 */
function AiAgentAvatar({ aiAgent: { provider, match, icon }, badge }: { aiAgent: AiAgentVisitor; badge: Badge }) {
  const label = `${provider} AI Agent`;
  const colors = {
    iconColor: DesignToken.ContentBasicPrimary,
    backgroundColor: DesignToken.SurfaceSecondaryDefault,
  } as const;
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      includeShowDelay
      delayGroup
      focusableTrigger
      triggerClassName={styles.avatar}
      triggerRenderer={<Avatar size="sm" type="icon" icon={icon} alt={label} {...colors} {...badge} />}
    >
      <div>{label}</div>
      <div className={styles.marker}>{match}</div>
    </Tooltip>
  );
}

export function NameCell({ customer, isBanned }: { customer: Customer; isBanned: boolean }) {
  const { id, name, relationship_level } = customer;
  const badge = customerAvatarBadge({ isBanned, isVip: isCustomerVip(id, relationship_level) });
  // Detection runs on each render and stores nothing on the customer, so the result follows the
  // visit that getVisit returns.
  const aiAgent = detectAiAgentVisitor(getVisit(customer)?.user_agent);
  // Either avatar carries the badge, so a ban or VIP status stays visible on an AI agent too. `||`
  // instead of `??` makes a name of blanks count as missing as well.
  const before = aiAgent ? (
    <AiAgentAvatar {...{ aiAgent, badge }} />
  ) : (
    <Avatar size="sm" {...toCustomerAvatar(customer, name?.trim() || "Unnamed customer")} {...badge} />
  );
  return <TextCell before={before}>{extractCustomerName(customer)}</TextCell>;
}

/** The e-mail address or phone number, or the suggested one with its controls. */
export function ContactCell({ customer, field }: { customer: Customer; field: ContactField }) {
  // A suggestion takes precedence: while there is one, the stored value isn't shown, even if it
  // exists.
  const suggestion = getContactSuggestion(customer, field);
  const value = customer[CONTACT_KEYS[field]];
  // Only a phone number that is present gets formatted; e-mail addresses and missing values pass
  // through unchanged.
  if (!suggestion) return <TextCell>{value && field === "phone" ? formatPhoneNumber(value) : value}</TextCell>;
  return (
    <div className={styles.suggestion}>
      <LeadSuggestionControls {...{ field, suggestion }} />
    </div>
  );
}

export function CountryCell({ customer }: { customer: Customer }) {
  // The empty object lets the destructuring work without a visit or location, leaving both the
  // name and the code undefined.
  const { country, country_code } = getVisit(customer)?.geolocation ?? {};
  const flag = getCountryIcon(country_code);
  return (
    <TextCell before={flag && <CountryFlag source={flag} />}>
      {country && <span title={country}>{country}</span>}
    </TextCell>
  );
}

export function LastActivityCell({ customer }: { customer: Customer }) {
  // The age is worked out even for somebody online, because a hook can't be called conditionally;
  // the online text then replaces it.
  const age = useNow(() => formatLastActivityDate(getLastActivity(customer)) ?? "");
  return <TextCell>{customer.online ? "Online now" : age}</TextCell>;
}
