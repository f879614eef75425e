/*
 * Splits a message into plain stretches and contact details, and renders the details with their
 * actions. One string, the eased text, is both searched and sliced, so the offsets of the ranges
 * fit it. Web links win over e-mail addresses, and both win over phone numbers. The parent hears
 * of activity only when the shared count leaves zero or returns to it.
 */
import { Fragment, useEffect, useMemo, useState } from "react";
import { easeLayout } from "@/foundation/format/ease-layout";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { loadPhoneMetadata, type PhoneLibrary } from "@/foundation/validation/phone-validation";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { useCustomer } from "@/services/customer-data/merged-customers.get";
import { findWebLinks, LinkedText } from "../messages/LinkedText";
import { useThreadContext } from "../thread-context";
import { ContactDetail } from "./ContactDetail";
import { findEmailRanges, findPhoneRanges, hasPhoneCandidate, overlapsAny } from "./contact-ranges";

/**
 * Until the metadata arrives, or if loading fails, this gives undefined, and the message shows its
 * e-mail addresses without phone numbers.
 */
function usePhoneLibrary(isNeeded: boolean): PhoneLibrary | undefined {
  const [library, setLibrary] = useState<PhoneLibrary>();
  useEffect(() => {
    if (isNeeded)
      loadPhoneMetadata().then(setLibrary, (error) => console.warn("Phone numbers can't be detected:", error));
  }, [isNeeded]);
  return library;
}

const asItIs = (piece: string) => piece;

interface TextWithContactDetailsProps {
  text: string;
  /** Called with whether any of the details shows its actions. */
  onActiveChange: (isActive: boolean) => void;
}

/** A customer's message whose e-mail addresses and phone numbers can be copied or saved to their profile. */
export function TextWithContactDetails({ text: source, onActiveChange }: TextWithContactDetailsProps) {
  const text = easeLayout(source);
  const { customerId } = useThreadContext();
  const { customer } = useCustomer(useMemo(() => (customerId ? { id: customerId } : undefined), [customerId]));
  const country = customer && getVisit(customer)?.geolocation?.country_code;
  const library = usePhoneLibrary(hasPhoneCandidate(text));
  const ranges = useMemo(() => {
    const links = findWebLinks(text);
    const emails = findEmailRanges(text).filter((email) => !overlapsAny(email, links));
    const phones = library ? findPhoneRanges(library, text, country) : [];
    // The order matters, as the rendering takes the text between one range's end and the next
    // one's start. "Call 912 345 678 now" has a range from 5 to 16, which leaves "Call " and "
    // now".
    return [...emails, ...phones.filter((phone) => !overlapsAny(phone, [...emails, ...links]))].sort(
      (a, b) => a.start - b.start,
    );
  }, [text, country, library]);

  const [activeCount, setActiveCount] = useState(0);
  const isActive = activeCount > 0;
  // The cleanup also reports false when the message unmounts while active. A new `onActiveChange`
  // reruns the effect, so an unstable callback would hear false and true again.
  useEffect(() => {
    if (!isActive) return;
    onActiveChange(true);
    return () => onActiveChange(false);
  }, [isActive, onActiveChange]);

  return (
    <div style={keepWhiteSpace(text)}>
      {ranges.map((range, at) => (
        <Fragment key={range.start}>
          <LinkedText text={text.slice(ranges[at - 1]?.end ?? 0, range.start)}>{asItIs}</LinkedText>
          <ContactDetail range={range} customer={customer} setActiveCount={setActiveCount} />
        </Fragment>
      ))}
      <LinkedText text={text.slice(ranges.at(-1)?.end ?? 0)}>{asItIs}</LinkedText>
    </div>
  );
}
