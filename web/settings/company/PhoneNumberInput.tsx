/*
 * Lets the user enter a phone number as a country and a text, while the form holds only the
 * normalized number. Typing and picking a country both go through change, which makes the number
 * and remembers the text it came from. When the form's number changes by other means, the text is
 * made anew from that number.
 */
import type { CountryCode } from "libphonenumber-js/max";
import examples from "libphonenumber-js/mobile/examples";
import { type Ref, useMemo, useState } from "react";
import { FormFieldWrapper } from "@/design-system/field/FormFieldWrapper";
import { ReadOnlyText } from "@/design-system/field/ReadOnlyText";
import { useFieldFrame } from "@/design-system/field/use-field-frame";
import { Input } from "@/design-system/input/Input";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import { isPhoneCharacters } from "@/foundation/validation/phone-text";
import {
  normalizePhoneNumber,
  type PhoneLibrary,
  supportedCountryOrNone,
} from "@/foundation/validation/phone-validation";
import { CountryFlag, getCountryIcon } from "@/icons/country-icon";
import styles from "./CompanyDetails.module.css";

interface PhoneNumberInputProps {
  phones: PhoneLibrary;
  /** In international form, or empty. */
  value: string;
  /**
   * Receives the normalized number, not the typed text, and is called only when that number
   * differs from the current value.
   */
  onChange: (number: string) => void;
  onBlur: () => void;
  /** Selected while there is no number. */
  initialCountry: string;
  labelText: string;
  error?: boolean;
  errorMessage?: string;
  ref?: Ref<HTMLInputElement>;
}

function CountryLabel({ code, children }: { code: string; children: string }) {
  const flag = getCountryIcon(code);
  return (
    <span className={styles.country}>
      <span className={styles.flag}>{flag && <CountryFlag source={flag} aria-hidden="true" />}</span>
      {children}
    </span>
  );
}

/**
 * An entry of the open list reads like "Poland +48", but once selected it shows only "+48" and the
 * flag. Sorting goes by the full name, so the order follows the region names and not the codes.
 */
function getCountryOptions(phones: PhoneLibrary) {
  const options = phones.getCountries().map((code) => {
    const dialCode = `+${phones.getCountryCallingCode(code)}`;
    const name = `${getRegionNameOrCode(code)} ${dialCode}`;
    const customElement = {
      listItemBody: <CountryLabel code={code}>{name}</CountryLabel>,
      selectedItemBody: <CountryLabel code={code}>{dialCode}</CountryLabel>,
    };
    return { key: code, name, customElement };
  });
  return options.sort((a, b) => a.name.localeCompare(b.name));
}

/** A country and a number as it is written there. A number typed with its "+" selects the country. */
export function PhoneNumberInput(props: PhoneNumberInputProps) {
  const { id, readOnly, hasError, frame, aria, control } = useFieldFrame(props);
  const { phones, value, onChange, onBlur, initialCountry, ref } = control;
  const options = useMemo(() => getCountryOptions(phones), [phones]);
  const parsed = phones.parsePhoneNumberFromString(value);
  // How the form's number looks when nobody is typing: "+12133734253" becomes the United States
  // and "(213) 373-4253". Without a recognized country the text is the value itself, and the
  // country comes from initialCountry, or is "US" if that is not supported.
  const stored = {
    value,
    country: parsed?.country ?? supportedCountryOrNone(phones, initialCountry.toUpperCase()) ?? "US",
    text: parsed?.country ? parsed.formatNational() : value,
  };
  // What was typed shows for as long as the form holds the number that it made.
  const [typed, setTyped] = useState(stored);
  // Setting state during render makes React render again at once, before the old text is shown.
  // The values are equal after that, so it does not loop.
  if (typed.value !== value) setTyped(stored);
  const { country, text } = typed;

  // The number is stored beside the text, so when the form hands it back the text stays as typed.
  // Adding a space changes the text but not the number, and the form hears nothing.
  function change(nextText: string, nextCountry: CountryCode): void {
    const number = normalizePhoneNumber(phones, nextText, nextCountry);
    setTyped({ value: number, text: nextText, country: nextCountry });
    if (number !== value) onChange(number);
  }

  // Rejected text changes no state, so the input keeps its former content. A number with "+" that
  // is still too short to parse leaves the country as it is.
  function type(nextText: string): void {
    if (!isPhoneCharacters(nextText)) return;
    const dialled = nextText.startsWith("+") ? phones.parsePhoneNumberFromString(nextText)?.country : undefined;
    change(nextText, dialled ?? country);
  }

  // A valid number is rewritten in national form on blur, while an invalid one stays as typed so
  // it can be corrected.
  function leave(): void {
    if (parsed?.isValid()) setTyped(stored);
    onBlur();
  }

  // This return has to follow the hooks, as React needs the same hooks in each render, read-only
  // or not.
  if (readOnly)
    return (
      <FormFieldWrapper {...frame}>
        <ReadOnlyText id={id} value={parsed?.formatInternational() ?? value} />
      </FormFieldWrapper>
    );
  // Text with a "+" names its own country, which would override the picked one. So "+1 213 373
  // 4253" is cut to "2133734253" before the new country is applied.
  return (
    <FormFieldWrapper {...frame}>
      <div className={styles.phone}>
        <KeyPicker
          ariaLabel="Country code"
          searchMode="always"
          listClassName={styles.countries}
          options={options}
          selectedKey={country}
          onChange={(code) =>
            change(parsed && text.startsWith("+") ? parsed.nationalNumber : text, code as CountryCode)
          }
        />
        <Input
          {...aria}
          {...{ id, ref }}
          type="tel"
          error={hasError}
          placeholder={phones.getExampleNumber(country, examples)?.formatNational()}
          value={text}
          onChange={({ target }) => type(target.value)}
          onBlur={leave}
        />
      </div>
    </FormFieldWrapper>
  );
}
