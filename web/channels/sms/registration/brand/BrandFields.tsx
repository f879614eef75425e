/*
 * Renders the inputs of the business profile form and shows or hides some of them as the answers
 * change. It owns no values: they live in the form whose `control` is passed in, and the rules
 * that check them are in brand-form. The conditions for showing a field must agree with the
 * conditions for checking it there. Otherwise a user could be stopped by an error on a field that
 * is not on the screen.
 */
import { useEffect } from "react";
import { type UseFormReturn, useWatch } from "react-hook-form";
import { CheckboxField } from "@/design-system/form/bound-fields";
import { FormGroup, SmsInput, SmsPicker, toOptions } from "../../fields";
import styles from "../../Sms.module.css";
import { type BrandValues, needsStockListing } from "./brand-form";
import {
  COUNTRIES,
  IDENTIFIER_TYPES,
  LEGAL_FORMS,
  REGISTRATION_TYPES,
  STOCK_EXCHANGES,
  VERTICALS,
} from "./brand-options";

export function BrandFields({ control, clearErrors }: Pick<UseFormReturn<BrandValues>, "control" | "clearErrors">) {
  // Subscribes to just the three values that decide which fields appear, so these conditions
  // follow them as they change. The results come back in the order of `name`, so both lists must
  // be changed together.
  const [formKind, organizationLegalForm, hasAlternateBusinessId] = useWatch({
    control,
    name: ["formKind", "organizationLegalForm", "hasAlternateBusinessId"],
  });
  // The same test decides whether the listing is checked, reviewed and sent. With "tenDlc" and
  // "PUBLIC_COMPANY" the two stock fields appear; switching to "PRIVATE_COMPANY" removes them.
  const isListed = needsStockListing({ formKind, organizationLegalForm });
  // Errors found while the stock fields were visible would otherwise stay in the form state after
  // the fields are gone. Only the errors are cleared here, not the values, so a symbol typed
  // earlier may remain; toBrandPayload leaves it out.
  useEffect(() => {
    if (!isListed) clearErrors(["stockExchange", "stockSymbol"]);
  }, [isListed, clearErrors]);

  // Shared by the tax country and the address country, which are separate answers and may differ.
  // `as const` keeps "never" as a literal type instead of widening it to string.
  const country = {
    control,
    options: toOptions(COUNTRIES),
    searchMode: "never",
    placeholder: "Select a country",
  } as const;
  // A "tenDlc" form asks for the industry where a toll-free form asks for the registration type,
  // matching checkTenDlc and checkTollFree. The checkbox for another identifier is offered to
  // "tenDlc" alone, and its value starts as false, so the identifier pair stays hidden on a
  // toll-free form. The tax country names `businessRegistrationType` in `deps` because that
  // field's rule depends on the country: "CBN" is accepted for Canada but refused for the US, so a
  // change of country has to check it again.
  return (
    <>
      <FormGroup
        labelText="Business"
        helperText="Carriers compare these details with official records, so they must match exactly."
      >
        <div className={styles.pair}>
          <SmsInput
            control={control}
            name="brandName"
            labelText="Business name"
            description="The name that your customers know."
          />
          <SmsInput
            control={control}
            name="legalName"
            labelText="Legal name"
            description="The name in your tax records."
          />
        </div>
        <SmsInput control={control} name="website" type="url" labelText="Website" placeholder="https://example.com" />
        <div className={styles.pair}>
          <SmsPicker
            control={control}
            name="organizationLegalForm"
            labelText="Legal form"
            options={toOptions(LEGAL_FORMS)}
          />
          {formKind === "tenDlc" ? (
            <SmsPicker control={control} name="vertical" labelText="Industry" options={toOptions(VERTICALS)} />
          ) : (
            <SmsPicker
              control={control}
              name="businessRegistrationType"
              labelText="Registration type"
              options={toOptions(REGISTRATION_TYPES)}
            />
          )}
        </div>
        {isListed && (
          <div className={styles.pair}>
            <SmsPicker
              control={control}
              name="stockExchange"
              labelText="Stock exchange"
              options={toOptions(STOCK_EXCHANGES)}
            />
            <SmsInput control={control} name="stockSymbol" labelText="Stock symbol" />
          </div>
        )}
        <div className={styles.pair}>
          <SmsPicker
            {...country}
            name="taxRegistrationCountry"
            labelText="Country of tax registration"
            deps={["businessRegistrationType"]}
          />
          <SmsInput control={control} name="taxId" labelText="Tax ID" placeholder="12-3456789" />
        </div>
        {formKind === "tenDlc" && (
          <CheckboxField control={control} name="hasAlternateBusinessId">
            The business has another identifier, such as a DUNS number
          </CheckboxField>
        )}
        {hasAlternateBusinessId && (
          <div className={styles.pair}>
            <SmsPicker
              control={control}
              name="alternateBusinessIdType"
              labelText="Identifier type"
              options={toOptions(IDENTIFIER_TYPES)}
            />
            <SmsInput control={control} name="alternateBusinessId" labelText="Identifier" />
          </div>
        )}
      </FormGroup>
      <FormGroup labelText="Address">
        <div className={styles.pair}>
          <SmsInput control={control} name="street" labelText="Street" autoComplete="address-line1" />
          <SmsInput
            control={control}
            name="apartmentSuite"
            labelText="Apartment or suite (optional)"
            required={false}
            autoComplete="address-line2"
          />
        </div>
        <div className={styles.pair}>
          <SmsInput control={control} name="city" labelText="City" autoComplete="address-level2" />
          <SmsInput control={control} name="state" labelText="State or province" autoComplete="address-level1" />
        </div>
        <div className={styles.pair}>
          <SmsInput control={control} name="postalCode" labelText="Postal code" autoComplete="postal-code" />
          <SmsPicker {...country} name="addressCountry" labelText="Country" />
        </div>
      </FormGroup>
      <FormGroup labelText="Contact" helperText="Who the carriers can ask about this registration.">
        <div className={styles.pair}>
          <SmsInput control={control} name="contactFirstName" labelText="First name" autoComplete="given-name" />
          <SmsInput control={control} name="contactLastName" labelText="Last name" autoComplete="family-name" />
        </div>
        <div className={styles.pair}>
          <SmsInput control={control} name="contactEmail" type="email" labelText="Email" autoComplete="email" />
          <SmsInput
            control={control}
            name="contactPhone"
            type="tel"
            labelText="Phone"
            placeholder="+1 303 555 0100"
            autoComplete="tel"
          />
        </div>
      </FormGroup>
    </>
  );
}
