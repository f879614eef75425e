/*
 * Lets the user pick the country and type of a new number. The step keeps no choice itself: both
 * values arrive as a pair, and a change goes out as a whole new pair through onChange, so the
 * caller has to pass it back for it to show. The list of types and the notice are worked out from
 * the current pair on each render.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { Text } from "@/design-system/text/Text";
import { getRegionName } from "@/foundation/regions/regions";
import { getSmsNumberTypeLabel } from "@/services/sms/phone-numbers/sms-phone-number-row";
import styles from "../Sms.module.css";
import { StepIntro } from "../SmsSubPage";
import {
  describeRegistration,
  getNumberNotice,
  NUMBER_TYPE_DESCRIPTIONS,
  SMS_COUNTRIES,
  type SmsNumberKind,
} from "./sms-countries";

interface SmsCountryAndTypeStepProps {
  values: SmsNumberKind;
  loading?: boolean;
  onChange: (values: SmsNumberKind) => void;
  onNext: () => void;
}

/**
 * While loading is true the country and the types are disabled, so the pair can't be changed from
 * here before the caller is done with it.
 */
export function SmsCountryAndTypeStep({ values, loading = false, onChange, onNext }: SmsCountryAndTypeStepProps) {
  const { countryCode } = values;
  const notice = getNumberNotice(values);

  function chooseCountry(code: string) {
    // Types are listed by country, so a new country brings its own first type instead of keeping
    // the old one, which it may not offer. A code without an entry, or with an empty list, changes
    // nothing.
    const [numberType] = SMS_COUNTRIES[code] ?? [];
    if (numberType) onChange({ countryCode: code, numberType });
  }

  // Each radio button describes the registration for its own type, not the selected one, so the
  // types can be compared before choosing; the notice below them concerns the selected pair. A
  // country without an entry leaves the group with only its legend.
  return (
    <div className={styles.stack}>
      <StepIntro title="Where will you use this number?">
        Available number types and registration requirements vary by country.
      </StepIntro>
      <KeyPicker
        labelText="Country"
        searchMode="never"
        listFullWidth
        disabled={loading}
        options={Object.keys(SMS_COUNTRIES).map((key) => ({ key, name: getRegionName(key) }))}
        selectedKey={countryCode}
        onChange={chooseCountry}
      />
      <fieldset className={styles.fieldset}>
        <Text as="legend" size="sm">
          Number type
        </Text>
        {SMS_COUNTRIES[countryCode]?.map((numberType) => (
          <RadioButton
            key={numberType}
            name="numberType"
            checked={numberType === values.numberType}
            disabled={loading}
            description={
              <>
                {NUMBER_TYPE_DESCRIPTIONS[numberType]}
                <br />
                {describeRegistration({ countryCode, numberType })}
              </>
            }
            onChange={() => onChange({ countryCode, numberType })}
          >
            {getSmsNumberTypeLabel(numberType)}
          </RadioButton>
        ))}
      </fieldset>
      {notice && (
        <Alert kind="info" variant="inline">
          <Text size="sm">{notice}</Text>
        </Alert>
      )}
      <div className={styles.buttons}>
        <Button kind="primary" size="sm" loading={loading} onClick={onNext}>
          Next
        </Button>
      </div>
    </div>
  );
}
