/*
 * Renders the three steps in which the user gives answers. The inputs bind to one shared form by
 * field name, so the steps keep no answers of their own and leave validation and moving on to the
 * form's owner. `formKind` switches between two sets of fields, which often have different names
 * for similar questions. The schema and the payload have to make the same distinction: a field
 * required for a kind that doesn't show it could never be filled in.
 */
import { type Control, useFormState, useWatch } from "react-hook-form";
import { FieldError } from "@/design-system/field/FieldError";
import { CheckboxField, MultiPickerField, SwitchField, TagsField } from "@/design-system/form/bound-fields";
import type { PickerOption } from "@/design-system/picker/picker.types";
import type { SmsFormKind } from "@/services/sms/registration/sms-registration-context";
import { FormGroup, SmsInput, SmsPicker, SmsTextarea, toOptions } from "../../fields";
import smsStyles from "../../Sms.module.css";
import { DocumentUploadField } from "../documents/DocumentUploadField";
import type { DocumentUploads } from "../documents/use-campaign-document-uploads";
import styles from "../Registration.module.css";
import { OptInImageUrlsField, type OptInImageUrlsFieldProps } from "./OptInImageUrlsField";
import type { ProgramValues } from "./program-form";
import {
  CONTENT_FLAG_NAMES,
  CONTENT_FLAGS,
  MESSAGE_VOLUMES,
  OPT_IN_METHOD_NAMES,
  OPT_IN_METHODS,
  type OptInMethod,
  PROGRAM_LIMITS,
  TOLL_FREE_USE_CASES,
  USE_CASES,
} from "./program-options";

interface StepProps {
  control: Control<ProgramValues>;
  /**
   * Decides which fields a step shows and, for the program summary, which length limit applies.
   */
  formKind: SmsFormKind;
}

/**
 * `useCase` and `useCases` are two separate fields: tollFree fills the first with a single choice,
 * and the other kind fills the second with a list. Volume is split in the same way, into a picked
 * `messageVolume` and a `lowVolume` checkbox. The limit for the summary is looked up by kind, so a
 * new kind needs an entry in `PROGRAM_LIMITS.summary`. A locked brand stays visible in its
 * disabled picker.
 */
export function DetailsStep({
  control,
  formKind,
  brandOptions,
  isBrandLocked,
}: StepProps & { brandOptions: PickerOption[]; isBrandLocked: boolean }) {
  return (
    <FormGroup
      labelText="What will you send?"
      helperText="Carriers approve a specific messaging program, not a general permission to text. Describe what you actually send."
    >
      <SmsPicker
        control={control}
        name="brandId"
        labelText="Business profile"
        placeholder="Select business profile"
        searchMode="auto"
        options={brandOptions}
        disabled={isBrandLocked}
      />
      <SmsInput
        control={control}
        name="name"
        labelText="Messaging program name"
        placeholder="Order update"
        description="No special characters."
        maxLength={PROGRAM_LIMITS.name}
      />
      <SmsTextarea
        control={control}
        name="programSummary"
        labelText="Messaging program summary"
        placeholder="e.g. We message customers a confirmation when an order is prepared and again when it ships."
        description="Describe what you send, how often, and why customers get it. Carriers read this in full."
        maxLength={PROGRAM_LIMITS.summary[formKind]}
      />
      {formKind === "tollFree" ? (
        <>
          <SmsPicker
            control={control}
            name="useCase"
            labelText="Use case"
            placeholder="Select a use case"
            description="If multiple use cases will be supported, select Mixed."
            options={toOptions(TOLL_FREE_USE_CASES)}
          />
          <SmsPicker
            control={control}
            name="messageVolume"
            labelText="Expected monthly program volume"
            placeholder="Search volumes"
            searchMode="always"
            options={toOptions(MESSAGE_VOLUMES)}
          />
        </>
      ) : (
        <>
          <MultiPickerField
            control={control}
            name="useCases"
            required
            listFullWidth
            addMarginBottom={false}
            labelText="Use cases"
            placeholder="Select use cases"
            options={toOptions(USE_CASES)}
          />
          <CheckboxField control={control} name="lowVolume">
            We send fewer than 2,000 messages a day
          </CheckboxField>
        </>
      )}
    </FormGroup>
  );
}

/**
 * Takes the form's methods where the other steps take only `control`, because the list of image
 * links writes its value and clears its errors itself.
 */
interface OptInStepProps extends OptInImageUrlsFieldProps {
  formKind: SmsFormKind;
  /**
   * Created above this step, so leaving the step doesn't end a running upload. Used only for
   * tenDlc.
   */
  uploads: DocumentUploads;
}

/**
 * Turning on a method opens its fields right below the switch. The proof depends on the kind of
 * number: tenDlc attaches documents, while tollFree gives links to images and also has to name a
 * privacy policy.
 */
export function OptInStep({ form, formKind, uploads }: OptInStepProps) {
  const { control } = form;
  // Watched and not just read, because the step has to render again when a switch changes: that is
  // what shows or hides the fields of a method.
  const optIns = useWatch({ control, name: "optIns" });
  // Subscribes to the errors of `optIns` alone, so those of the policy links don't render the
  // whole step again.
  const { errors } = useFormState({ control, name: "optIns" });
  // Picks out the message about the group as a whole. An error in a single field, such as
  // `optIns.web.url`, sits deeper in the object and isn't read here.
  const groupError = errors.optIns?.message ?? errors.optIns?.root?.message;
  // The group's error can still be stored after a method has been switched on. This test hides the
  // message at once, without waiting for the next validation.
  const hasMethod = OPT_IN_METHOD_NAMES.some((name) => optIns[name].enabled);
  return (
    <>
      <FormGroup
        labelText="How do customers opt in?"
        helperText="Turn on every way in which customers agree to get your texts."
      >
        {OPT_IN_METHOD_NAMES.map((name) => (
          <div key={name} className={styles.method}>
            <SwitchField
              control={control}
              name={`optIns.${name}.enabled`}
              labelText={OPT_IN_METHODS[name].label}
              description={OPT_IN_METHODS[name].description}
            />
            {optIns[name].enabled && <OptInFields control={control} method={name} />}
          </div>
        ))}
        <div role="alert" className={styles.alerts}>
          {groupError && !hasMethod && <FieldError>{groupError}</FieldError>}
        </div>
      </FormGroup>
      <FormGroup labelText="Proof of opt-in" helperText="Show the carriers what customers see when they agree.">
        {formKind === "tenDlc" ? <DocumentUploadField uploads={uploads} /> : <OptInImageUrlsField form={form} />}
      </FormGroup>
      <FormGroup labelText="Policies">
        <SmsInput
          control={control}
          name="termsAndConditionsUrl"
          type="url"
          labelText="Terms and conditions URL"
          placeholder="https://example.com/terms"
        />
        {formKind === "tollFree" && (
          <SmsInput
            control={control}
            name="privacyPolicyUrl"
            type="url"
            labelText="Privacy policy URL"
            placeholder="https://example.com/privacy"
          />
        )}
      </FormGroup>
    </>
  );
}

/**
 * Mounted only while its method is switched on. The method is part of the field name, so each one
 * keeps its own wording: `verbal` writes to `optIns.verbal.callToAction`. Web and keyword each add
 * one field; the Review step lists the same two, so a field added here needs a line there as well.
 */
function OptInFields({ control, method }: Pick<StepProps, "control"> & { method: OptInMethod }) {
  return (
    <>
      <SmsTextarea
        control={control}
        name={`optIns.${method}.callToAction`}
        labelText="Opt-in wording"
        description="The exact words that customers read or hear, including how to opt out."
        maxLength={PROGRAM_LIMITS.callToAction}
      />
      {method === "web" && (
        <SmsInput
          control={control}
          name="optIns.web.url"
          type="url"
          labelText="Form URL"
          placeholder="https://example.com/signup"
        />
      )}
      {method === "keyword" && (
        <TagsField
          control={control}
          name="optIns.keyword.keywords"
          addMarginBottom={false}
          labelText="Keywords"
          placeholder="START"
        />
      )}
    </>
  );
}

/**
 * tollFree has a single `exampleMessage`, while the other kind writes to positions 0 and 1 of the
 * `exampleMessages` array. The second is optional and may stay blank, so code that reads the array
 * has to expect an empty entry. Content checkboxes and automatic replies aren't shown for
 * tollFree; customer care is asked of both kinds.
 */
export function MessagesStep({ control, formKind }: StepProps) {
  // Shared by the example inputs of both kinds, so they keep the same limit. The name and label
  // are added where it is spread.
  const example = { control, maxLength: PROGRAM_LIMITS.exampleMessage };
  // Separate from `example` because the automatic replies have a limit of their own,
  // `PROGRAM_LIMITS.message`.
  const reply = { control, maxLength: PROGRAM_LIMITS.message };
  return (
    <>
      <FormGroup
        labelText="What do your messages say?"
        helperText="Use real messages. Name your business in them, and say how to opt out."
      >
        {formKind === "tollFree" ? (
          <>
            <SmsTextarea {...example} name="exampleMessage" labelText="Example message" />
            <SmsTextarea
              control={control}
              name="additionalInformation"
              labelText="Anything else the carriers should know (optional)"
              required={false}
              maxLength={PROGRAM_LIMITS.additionalInformation}
            />
          </>
        ) : (
          <>
            <SmsTextarea {...example} name="exampleMessages.0" labelText="Example message" />
            <SmsTextarea
              {...example}
              name="exampleMessages.1"
              labelText="Another example (optional)"
              required={false}
            />
            <div className={smsStyles.fieldset}>
              {CONTENT_FLAG_NAMES.map((name) => (
                <CheckboxField key={name} control={control} name={name}>
                  {CONTENT_FLAGS[name]}
                </CheckboxField>
              ))}
            </div>
          </>
        )}
      </FormGroup>
      {formKind === "tenDlc" && (
        <FormGroup labelText="Automatic replies">
          <SmsTextarea {...reply} name="confirmationMessage" labelText="Opt-in confirmation" />
          <SmsTextarea {...reply} name="helpMessage" labelText="Reply to HELP" />
          <SmsTextarea {...reply} name="stopMessage" labelText="Reply to STOP" />
        </FormGroup>
      )}
      <FormGroup labelText="Customer care" helperText="Where customers get help with your texts.">
        <div className={smsStyles.pair}>
          <SmsInput control={control} name="customerCareEmail" type="email" labelText="Email" />
          <SmsInput
            control={control}
            name="customerCarePhone"
            type="tel"
            labelText="Phone"
            placeholder="+1 303 555 0100"
          />
        </div>
      </FormGroup>
    </>
  );
}
