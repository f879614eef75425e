/*
 * Renders the cells for who a visitor is and what is known of their visit: name, pages, time,
 * cart, place, browser, system, device and custom fields. Most of them read the customer's visit
 * or cart through a shared helper and pass the result to TextCell or a badge. Missing data ends as
 * the EmptyCell dash, either returned directly or by TextCell when its content is empty.
 */
import { CartPriceBadge } from "@/customer-details/cart/CartPriceBadge";
import { formatFieldDate } from "@/customer-details/fields/field-values";
import { PageLink } from "@/customer-details/visit/PageLink";
import {
  DevicePlatformTag,
  getBrowserIcon,
  getDevicePlatform,
  getSystemPlatform,
} from "@/customer-details/visit/platform-helpers";
import { TimeSpent } from "@/customer-details/visit/TimeSpent";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { formatMoney } from "@/foundation/format/format-money";
import { readUserAgent } from "@/foundation/user-agent/read-user-agent";
import { CountryFlag, getCountryIcon } from "@/icons/country-icon";
import { customerAvatarBadge, toCustomerAvatar } from "@/people/customer-avatar";
import { extractCustomerName } from "@/services/agent-chat/customers/customer-name";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import {
  type CustomerPropertyDefinition,
  CustomerPropertyType,
} from "@/services/customer-data/customer-properties.types";
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import { customerPagesStore } from "@/stores/customer-pages";
import styles from "../../row/cells.module.css";
import { EmptyCell, LineText, TextCell } from "../../row/plain-cells";
import { MAX_SHOWN_CART_VALUE } from "../list-constants";
import type { CellProps } from "./cell-props";

/**
 * Shows the avatar and name, with the email below unless it is absent or hidden from the agent.
 * The badge's props are spread after the avatar's, so they win where both set the same one.
 */
export function NameCell({ customer }: CellProps) {
  const { name, email, relationship_level } = customer;
  const { isBanned } = useIsCustomerBanned(customer);
  const isEmailHidden = useCustomerEmailHidden();
  return (
    <div className={styles.cell}>
      <Avatar
        size="sm"
        {...toCustomerAvatar(customer, name)}
        {...customerAvatarBadge({ isBanned, isVip: relationship_level === VIP_LEVEL })}
      />
      <div className={styles.lines}>
        <LineText>{extractCustomerName(customer)}</LineText>
        {email && !isEmailHidden && (
          <Text as={LineText} size="xs" className={styles.secondary}>
            {email}
          </Text>
        )}
      </div>
    </div>
  );
}

export function LastPageCell({ customer }: CellProps) {
  // Every page view changes the record too, which re-renders the cell.
  const pages = customerPagesStore.getState().getPages(customer.id);
  // The last entry of lastPages is preferred. The starting page stands in when that list is empty,
  // and without either the cell shows the dash.
  const page = pages?.lastPages.at(-1) ?? pages?.startingPage;
  return page ? <PageLink page={page} /> : <EmptyCell />;
}

export function TimeOnPagesCell({ customer }: CellProps) {
  // A customer without a visit yields no start, so TextCell gets an empty child and shows the
  // dash. A visit that has no end passes `to` as undefined.
  const { started_at: from, ended_at: to } = getVisit(customer) ?? {};
  return <TextCell>{from && <TimeSpent from={from} to={to} />}</TextCell>;
}

export function CartValueCell({ customer }: CellProps) {
  const { cart, itemsCount } = getCartContentFromCustomer(customer);
  // The number of items decides whether there is a cart, not its total, so items that cost nothing
  // still get a badge.
  if (itemsCount === 0) return <EmptyCell />;
  // The shown price is capped: a total above MAX_SHOWN_CART_VALUE is displayed as that value, and
  // a lower one as it is.
  return (
    <CartPriceBadge
      itemsCount={itemsCount}
      price={formatMoney(Math.min(cart.total, MAX_SHOWN_CART_VALUE), cart.currency)}
    />
  );
}

export function LocationCell({ customer }: CellProps) {
  const { city, country, country_code } = getVisit(customer)?.geolocation ?? {};
  const flag = getCountryIcon(country_code);
  // Empty parts are removed before joining, so "Paris" and "France" give "Paris, France", while a
  // country alone gives "France" without a stray comma. If both are missing, the text is empty and
  // TextCell shows the dash without the flag.
  return (
    <TextCell before={flag && <CountryFlag source={flag} />}>{[city, country].filter(Boolean).join(", ")}</TextCell>
  );
}

export function BrowserCell({ customer }: CellProps) {
  const { name, version } = readUserAgent(getVisit(customer)?.user_agent).browser;
  // The parser reports "unknown" for a browser it can't name, and that word shouldn't reach the
  // table.
  if (name === "unknown") return <EmptyCell />;
  const icon = getBrowserIcon({ brand: name });
  // A name of "Firefox" with version "128" becomes "Firefox (128)"; without a version only the
  // name is shown. The icon is optional.
  return (
    <TextCell before={icon && <Icon source={icon} size="small" />}>{version ? `${name} (${version})` : name}</TextCell>
  );
}

export function OperatingSystemCell({ customer }: CellProps) {
  // The system is shown only if it maps to a known platform, which supplies both the icon and the
  // text.
  const system = getSystemPlatform(readUserAgent(getVisit(customer)?.user_agent).system.name);
  return system ? (
    <TextCell before={<Icon source={system.icon} size="small" />}>{system.text}</TextCell>
  ) : (
    <EmptyCell />
  );
}

export function DeviceCell({ customer }: CellProps) {
  const { device } = readUserAgent(getVisit(customer)?.user_agent);
  // The platform lookup serves as a check here: a device that it doesn't know gives the dash
  // instead of a tag.
  return getDevicePlatform(device) ? <DevicePlatformTag device={device} /> : <EmptyCell />;
}

/**
 * Formats a custom property by the type in its definition, not by the type of the value.
 */
export function CustomerFieldCell({ definition, value }: { definition: CustomerPropertyDefinition; value: unknown }) {
  // Only undefined counts as missing, so false and 0 go on to be shown as "No" for a Bool and "0"
  // for a plain property.
  if (value === undefined) return <EmptyCell />;
  const text = String(value);
  if (definition.type === CustomerPropertyType.Link) return <PageLink page={{ url: text }} address={text} />;
  // The raw value is tested, because String(false) is "false", a non-empty string that would count
  // as true.
  if (definition.type === CustomerPropertyType.Bool) return <TextCell>{value ? "Yes" : "No"}</TextCell>;
  return <TextCell>{definition.type === CustomerPropertyType.Timestamp ? formatFieldDate(text) : text}</TextCell>;
}
