/*
 * Shows the checked answers of the business profile for a last look before they are submitted.
 * Stored keys are turned back into names through the option tables, and the address and stock
 * listing use the same helpers as the payload, so the user sees what will be sent.
 */
import { ReviewSection } from "../Review";
import { type BrandValues, joinStreet, needsStockListing } from "./brand-form";
import { COUNTRIES, LEGAL_FORMS, REGISTRATION_TYPES, STOCK_EXCHANGES, VERTICALS } from "./brand-options";

export function BrandReview({ values }: { values: BrandValues }) {
  // Facts that belong to the other kind of form become false, and ReviewSection leaves them out.
  const isTenDlc = values.formKind === "tenDlc";
  // A tax ID reads like "12-3456789 (United States)", and a listing like "ACME, Nasdaq".
  return (
    <>
      <ReviewSection
        title="Business"
        facts={{
          "Business name": values.brandName,
          "Legal name": values.legalName,
          Website: values.website,
          "Legal form": LEGAL_FORMS[values.organizationLegalForm],
          Industry: isTenDlc && VERTICALS[values.vertical],
          "Registration type": !isTenDlc && REGISTRATION_TYPES[values.businessRegistrationType],
          "Stock listing":
            needsStockListing(values) && `${values.stockSymbol}, ${STOCK_EXCHANGES[values.stockExchange]}`,
          "Tax ID": `${values.taxId} (${COUNTRIES[values.taxRegistrationCountry]})`,
          "Other identifier":
            values.hasAlternateBusinessId && `${values.alternateBusinessId} (${values.alternateBusinessIdType})`,
        }}
      />
      <ReviewSection
        title="Address"
        facts={{
          Street: joinStreet(values),
          City: `${values.city}, ${values.state} ${values.postalCode}`,
          Country: COUNTRIES[values.addressCountry],
        }}
      />
      <ReviewSection
        title="Contact"
        facts={{
          Name: `${values.contactFirstName} ${values.contactLastName}`,
          Email: values.contactEmail,
          Phone: values.contactPhone,
        }}
      />
    </>
  );
}
