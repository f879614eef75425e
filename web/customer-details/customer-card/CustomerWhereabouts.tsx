/*
 * Renders the card's rows on where a customer is and who they are on Instagram. A row without
 * content is left out, except that an empty location shows a placeholder unless told to hide, and
 * the local time shows a skeleton while loading. The local time starts from the browser's clock,
 * is described for the customer's zone and moves on with each new minute.
 */
import { useEffect, useMemo, useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { CountryFlag, getCountryIcon } from "@/icons/country-icon";
import { Info } from "@/icons/lib/Info";
import { Instagram } from "@/icons/lib/Instagram";
import { LightMode } from "@/icons/lib/LightMode";
import { NightMode } from "@/icons/lib/NightMode";
import { Place } from "@/icons/lib/Place";
import type { InstagramProfile } from "@/services/agent-chat/chats/chat-channel-metadata";
import type { CustomerVisit } from "@/services/agent-chat/customer.types";
import { CARD_TOOLTIP, CardRow, CutText, Placeholder } from "./CardRow";
import styles from "./CustomerCard.module.css";
import { describeLocalTime, parseCustomerTimeZone } from "./time-zone";

const MINUTE = 60_000;

interface CustomerLocationProps {
  geolocation: CustomerVisit["geolocation"];
  shouldHideEmptyLocation?: boolean;
  isLoading: boolean;
}

export function CustomerLocation({ geolocation, shouldHideEmptyLocation = false, isLoading }: CustomerLocationProps) {
  // Missing and empty parts drop out before the join: a city "Lyon" and a country "France" without
  // a region give "Lyon, France". With no geolocation the result is the empty text.
  const text = [geolocation?.city, geolocation?.region, geolocation?.country].filter(Boolean).join(", ");
  const flag = getCountryIcon(geolocation?.country_code);
  if (!text && shouldHideEmptyLocation) return null;
  return (
    <CardRow icon={Place}>
      {text ? <CutText text={text} /> : <Placeholder isLoading={isLoading}>Unknown location</Placeholder>}
      {flag && <CountryFlag source={flag} className={styles.fixed} />}
    </CardRow>
  );
}

export function CustomerLocalTime({ timezone, isLoading }: { timezone: string | undefined; isLoading: boolean }) {
  // Parsed again only when the time zone's text changes, not with every minute.
  const zone = useMemo(() => parseCustomerTimeZone(timezone), [timezone]);
  const [now, setNow] = useState(() => Temporal.Now.zonedDateTimeISO());
  useEffect(() => {
    // Waits for the rest of the current minute: 15 seconds at 12:30:45, and the full 60 at
    // 12:30:00. The new time changes `now`, which runs the effect again for the next minute.
    // Measuring from the clock each time keeps a late timer from adding up.
    const timer = setTimeout(() => setNow(Temporal.Now.zonedDateTimeISO()), MINUTE - (now.epochMilliseconds % MINUTE));
    return () => clearTimeout(timer);
  }, [now]);
  const localTime = useMemo(() => zone && describeLocalTime(zone, now), [zone, now]);
  // Covers a missing zone too, as `zone &&` passes its falsy value on.
  if (!localTime) {
    if (!isLoading) return null;
    return (
      <CardRow icon={LightMode}>
        <Placeholder isLoading />
      </CardRow>
    );
  }
  return (
    <CardRow icon={localTime.isDaytime ? LightMode : NightMode}>
      <Tooltip {...CARD_TOOLTIP} focusableTrigger triggerRenderer={<span>{localTime.text}</span>}>
        {localTime.details.map((line) => (
          <div key={line}>{line}</div>
        ))}
      </Tooltip>
    </CardRow>
  );
}

const INSTAGRAM_DETAILS = [
  ["Verified:", "ig_is_verified_user"],
  ["Followers:", "ig_follower_count"],
  ["Follows you:", "ig_is_user_follow_business"],
  ["You follow them:", "ig_is_business_follow_user"],
] as const;

export function InstagramInfo({ chatChannelData: profile }: { chatChannelData: InstagramProfile }) {
  if (!profile.ig_username) return null;
  // A field that is neither a boolean nor a number gives an empty array, which `flatMap` drops, so
  // unknown isn't shown as "No". False and zero do count: 0 gives "Followers: 0" and 12500 gives
  // "Followers: 12,500".
  const details = INSTAGRAM_DETAILS.flatMap(([label, field]) => {
    const value = profile[field];
    if (typeof value === "boolean") return `${label} ${value ? "Yes" : "No"}`;
    return typeof value === "number" ? `${label} ${value.toLocaleString("en-US")}` : [];
  });
  return (
    <CardRow icon={Instagram}>
      <CutText text={profile.ig_username} />
      {details.length > 0 && (
        <Tooltip
          {...CARD_TOOLTIP}
          hoverOnDelay={600}
          triggerClassName={styles.fixed}
          triggerRenderer={<Icon source={Info} size="small" tabIndex={0} aria-label="Instagram customer details" />}
        >
          {details.map((line) => (
            <div key={line}>{line}</div>
          ))}
        </Tooltip>
      )}
    </CardRow>
  );
}
