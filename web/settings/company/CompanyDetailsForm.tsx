/*
 * Shows and saves an organization's details, address and social links in one form. The
 * organization is turned into form values once per render, and those values feed the form, its
 * schema and the picker lists. On submit toOrganization turns both the edited and the opened
 * values back, so the update goes out together with what the user started from. The phone field
 * alone is bound by hand.
 */
import { union } from "es-toolkit";
import { use } from "react";
import { MultiPickerField, PickerField, TextField, useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { SettingsForm, SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { getRegions } from "@/foundation/regions/regions";
import { loadPhoneMetadata } from "@/foundation/validation/phone-validation";
import { countryQuery } from "@/services/accounts/accounts.get-country";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { useUpdateOrganization } from "@/services/accounts/organizations/organizations.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import styles from "./CompanyDetails.module.css";
import {
  AUDIENCES,
  COMPANY_SIZES,
  type CompanyValues,
  createCompanySchema,
  INDUSTRIES,
  toCompanyValues,
  toOrganization,
} from "./company-values";
import { PhoneNumberInput } from "./PhoneNumberInput";

/** A stored value that the list lacks is offered too, or its field would look empty. */
const toOptions = (names: string[], stored: string[]) =>
  union(names, stored.filter(Boolean)).map((name) => ({ key: name, name }));

/**
 * The component suspends until the phone library, the organization and the country are there, so
 * the code after those calls needs no loading state and can build the schema at once.
 */
export function CompanyDetailsForm() {
  // React's use needs the same promise on each render. A fresh one each time would suspend the
  // form again, so loadPhoneMetadata has to hand back a promise that it keeps.
  const phones = use(loadPhoneMetadata());
  // Without this permission the form is still shown, but read-only.
  const canManage = usePermission(Permission.ManageCompanyDetails);
  const { data: organization } = organizationQuery.useSuspenseQuery();
  const { data: initialCountry } = countryQuery.useSuspenseQuery();
  const saved = toCompanyValues(organization);
  // The schema depends on the saved values and the phone library, so both have to be ready before
  // this call.
  const form = useSchemaForm({ schema: createCompanySchema(saved, phones), saved });
  const { control } = form;
  // PhoneNumberInput takes a value and a change handler instead of a control and a name, so its
  // field is bound here and the parts are passed on below.
  const phone = useBoundField<CompanyValues, string>({ control, name: "about.phone.number" });
  const updateOrganization = useUpdateOrganization();
  // The pickers get their extra option from the saved values, not from the current ones. If a
  // saved industry is missing from INDUSTRIES, it stays on offer after the user picks another, so
  // the choice can be undone. A saved value that the list already has is not repeated, and an
  // empty one adds nothing.
  const { about, address } = saved;
  // map returns a new array, so sorting in place leaves the list from getRegions as it was. The
  // sort comes before toOptions, which appends a saved country that the list lacks, so such a
  // country stands last and not in alphabetical order.
  const countries = getRegions()
    .map(({ name }) => name)
    .sort((a, b) => a.localeCompare(b));

  // Until the first submit the form can be submitted at any time, so a user with a wrong value can
  // press the button and have the form checked. After that only valid values can be submitted.
  // onSubmit returns the promise of the update, which lets SettingsForm tell success from failure
  // and pick the message.
  return (
    <SettingsForm
      form={form}
      readOnly={!canManage}
      submitWhen={form.formState.isSubmitted ? "valid" : "always"}
      successMessage="Changes saved"
      logMessage="Failed to update organization:"
      errorMessage="An error occurred during saving changes"
      onSubmit={(values, opened) =>
        updateOrganization.mutateAsync({
          organizationId: organization.organization_id,
          update: toOrganization(values),
          opened: toOrganization(opened),
        })
      }
    >
      <SettingsSection title="About">
        <TextField
          control={control}
          name="about.name"
          labelText="Organization name"
          placeholder="Enter organization name"
          required
        />
        <PickerField
          control={control}
          name="about.industry"
          labelText="Industry"
          placeholder="Search industry"
          searchMode="always"
          listFullWidth
          options={toOptions(INDUSTRIES, [about.industry])}
        />
        <PickerField
          control={control}
          name="about.companySize"
          labelText="Company size"
          placeholder="Select company size"
          searchMode="never"
          listFullWidth
          options={toOptions(COMPANY_SIZES, [about.companySize])}
        />
        <MultiPickerField
          control={control}
          name="about.audience"
          labelText="Audience"
          placeholder="Select audience types"
          searchMode="never"
          listFullWidth
          options={toOptions(AUDIENCES, about.audience)}
        />
        <TextField
          control={control}
          name="about.website"
          labelText="Website address"
          placeholder="https://www.example.com"
          inputMode="url"
        />
        <PhoneNumberInput
          {...phone.element}
          {...phone.validation}
          {...{ phones, initialCountry }}
          labelText="Mobile phone number"
          value={phone.value}
          onChange={phone.onChange}
        />
      </SettingsSection>
      <SettingsSection title="Address">
        <TextField control={control} name="address.street" labelText="Street" placeholder="Enter street address" />
        <div className={styles.pair}>
          <TextField control={control} name="address.city" labelText="City" placeholder="Enter city" />
          <TextField
            control={control}
            name="address.state"
            labelText="State / Province / Region"
            placeholder="Enter state"
          />
        </div>
        <div className={styles.pair}>
          <TextField control={control} name="address.zipcode" labelText="ZIP code" placeholder="Enter ZIP code" />
          <PickerField
            control={control}
            name="address.country"
            labelText="Country"
            placeholder="Search country"
            searchMode="always"
            listFullWidth
            options={toOptions(countries, [address.country])}
          />
        </div>
      </SettingsSection>
      <SettingsSection title="Social media">
        <TextField
          control={control}
          name="socialMediaLinks.facebook"
          labelText="Facebook"
          placeholder="https://facebook.com/your-page"
        />
        <TextField
          control={control}
          name="socialMediaLinks.twitter"
          labelText="X (previously Twitter)"
          placeholder="https://x.com/your-profile"
        />
        <TextField
          control={control}
          name="socialMediaLinks.linkedin"
          labelText="LinkedIn"
          placeholder="https://linkedin.com/company/your-company"
        />
        <TextField
          control={control}
          name="socialMediaLinks.instagram"
          labelText="Instagram"
          placeholder="https://instagram.com/your-profile"
        />
      </SettingsSection>
    </SettingsForm>
  );
}
