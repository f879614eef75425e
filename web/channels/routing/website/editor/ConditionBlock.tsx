/*
 * Edits one URL, domain or country condition of a website rule in a panel that also has a summary
 * made of tags. The parent owns the block, and an edit sends a whole new one back through
 * onChange. The block's type picks a pair of components, one for the summary's tags and one for
 * the rows of values. A row shows its error once it counts as touched, whereas the panel's error
 * waits for a submit or a forced validation.
 */
import { Fragment } from "react";
import { goOnToField } from "@/design-system/focus/go-on-to-field";
import { afterPress } from "@/design-system/form/after-press";
import { Input } from "@/design-system/input/Input";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { singleton } from "@/foundation/config/singleton";
import { getRegions } from "@/foundation/regions/regions";
import type { IconComponent } from "@/icons/icon-component";
import { Link } from "@/icons/lib/Link";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { World } from "@/icons/lib/World";
import type { CountryValue, TextMatchValue } from "@/services/configuration/auto-access/auto-access.types";
import { ChatRoutingStrings } from "../../chat-routing-strings";
import { ConditionPanel, ConditionSummary, ErrorTag } from "../../editor/ConditionPanel";
import styles from "../../editor/RuleEditor.module.css";
import { useValueTouched } from "../../editor/use-value-touched";
import { ValueRows } from "../../editor/ValueRows";
import {
  type ConditionBlockData,
  type ConditionKind,
  getTextMatchError,
  groupByOperator,
  isBlockValid,
  MAX_CONDITION_VALUES,
  resolveCountryName,
  type TextMatchKind,
} from "../conditions";

const strings = ChatRoutingStrings.editor.conditions;

/**
 * The add menu uses these icons too. The Record type makes a new kind without an icon a type
 * error.
 */
export const CONDITION_ICONS: Record<ConditionKind, IconComponent> = {
  url: Link,
  domain: World,
  geolocation: TargetArrow,
};

/**
 * The keys stand for exact_match being true and false; the row's picker converts them both ways.
 */
const OPERATOR_OPTIONS = (["is_exactly", "contains"] as const).map((key) => ({ key, name: strings.operators[key] }));
/**
 * Wrapped in a function, so the list can wait until a country row asks for it.
 */
const getCountryOptions = singleton(() => getRegions().map(({ code, name }) => ({ key: code, name })));

/**
 * The open state and its toggle aren't read here: they reach ConditionPanel in the rest props. A
 * prop added here and not destructured would end up there as well.
 */
interface ConditionBlockProps {
  block: ConditionBlockData;
  submitCount: number;
  forceValidateCounter: number;
  isNew: boolean;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  onChange: (block: ConditionBlockData) => void;
  onRemove: () => void;
}

export function ConditionBlock({
  block,
  submitCount,
  forceValidateCounter,
  isNew,
  onChange,
  onRemove,
  ...panel
}: ConditionBlockProps) {
  // Both are constants taken from the same union, so a check of the type also narrows the data to
  // the matching values.
  const { type, data } = block;
  const touched = useValueTouched(forceValidateCounter, submitCount, data.values.length);
  // Worked out afresh from the current values: after a submit with one empty row, it stays true
  // until that row is filled in validly.
  const hasError = (submitCount > 0 || forceValidateCounter > 0) && !isBlockValid(block);
  return (
    <ConditionPanel
      {...panel}
      label={strings.typeLabels[type]}
      hasError={hasError}
      remove={{ label: `Remove ${strings.typeNames[type]} condition`, onClick: onRemove }}
      summary={
        <ConditionSummary icon={CONDITION_ICONS[type]} label={strings.typeLabels[type]}>
          {type === "geolocation" ? (
            <CountryTags values={data.values} hasError={hasError} />
          ) : (
            <TextMatchTags values={data.values} hasError={hasError} />
          )}
        </ConditionSummary>
      }
    >
      {type === "geolocation" ? (
        <GeolocationValues
          isNew={isNew}
          values={data.values}
          touched={touched}
          onChange={(values) => onChange({ type, data: { values } })}
        />
      ) : (
        <TextMatchValues
          isNew={isNew}
          kind={type}
          values={data.values}
          touched={touched}
          onChange={(values) => onChange({ type, data: { values } })}
        />
      )}
    </ConditionPanel>
  );
}

/**
 * The text doubles as the React key, so repeats have to go: "/a" entered twice gives one tag.
 */
const toTags = (texts: string[]) => [...new Set(texts)].map((text) => <Tag key={text}>{text}</Tag>);

const Operator = ({ children }: { children: string }) => <Text className={styles.muted}>{children}</Text>;

/**
 * Rows without a country are dropped. On an error the operator itself becomes the error tag, and
 * the countries already chosen still follow it; with no error and no names, nothing shows.
 */
function CountryTags({ values, hasError }: { values: CountryValue[]; hasError: boolean }) {
  const names = values.map(resolveCountryName).filter(Boolean);
  return (
    <>
      {hasError ? (
        <ErrorTag>{strings.operators.is}</ErrorTag>
      ) : (
        names.length > 0 && <Operator>{strings.operators.is}</Operator>
      )}
      {toTags(names)}
    </>
  );
}

/**
 * Exact texts come first, whatever the order of the rows: contains "a", exact "b", contains "c"
 * gives "b", then the separator, then "a" and "c".
 */
function TextMatchTags({ values, hasError }: { values: TextMatchValue[]; hasError: boolean }) {
  return (
    <>
      {groupByOperator(values).map(({ operator, texts }, index) => (
        <Fragment key={operator}>
          <Operator>{index > 0 ? `${strings.orSeparator} ${operator}` : operator}</Operator>
          {toTags(texts)}
        </Fragment>
      ))}
      {hasError && <ErrorTag>{strings.invalidValue}</ErrorTag>}
    </>
  );
}

interface ValuesProps<Value> {
  isNew: boolean;
  values: Value[];
  /**
   * Rows are tracked by index, so a removal has to be passed on to it, or the marks would end up
   * on the wrong rows.
   */
  touched: ReturnType<typeof useValueTouched>;
  onChange: (values: Value[]) => void;
}

/**
 * The operator matters only for URLs, where an exact value needs a host and a fragment will do
 * otherwise.
 */
function getPlaceholder(kind: TextMatchKind, isExact: boolean): string {
  if (kind === "domain") return strings.enterValuePlaceholder;
  return isExact ? strings.urlExactPlaceholder : strings.urlContainsPlaceholder;
}

function TextMatchValues({
  kind,
  isNew,
  values,
  touched,
  onChange,
}: ValuesProps<TextMatchValue> & { kind: TextMatchKind }) {
  // A new row takes over the last row's operator, so several exact values can be entered in a row;
  // with no rows it starts as "contains".
  return (
    <ValueRows
      {...{ isNew, values, onChange }}
      maxValues={MAX_CONDITION_VALUES}
      newValue={{ value: "", exact_match: values.at(-1)?.exact_match ?? false }}
      onRemove={touched.reindexOnRemove}
      renderRow={(entry, index) => {
        // An untouched row has no message, so a fresh empty one doesn't open with an error. On a
        // touched row the message goes as soon as the text is valid.
        const error = touched.isTouched(index) ? getTextMatchError(kind, entry) : undefined;
        return (
          <div className={styles.match}>
            <KeyPicker
              ariaLabel={`${strings.operatorAriaLabel} ${index + 1}`}
              searchMode="never"
              options={OPERATOR_OPTIONS}
              selectedKey={entry.exact_match ? "is_exactly" : "contains"}
              onChange={(key) => {
                // Array.with returns a copy, so the parent's array isn't changed in place.
                onChange(values.with(index, { ...entry, exact_match: key === "is_exactly" }));
                // A new operator can change the verdict: "/pricing" is fine for "contains" but not
                // as an exact URL, and marking the row shows that at once.
                touched.markTouched(index);
                goOnToField();
              }}
            />
            <Input
              aria-label={`${strings.typeLabels[kind]} ${index + 1}`}
              size={80}
              addMarginBottom={false}
              placeholder={getPlaceholder(kind, entry.exact_match)}
              value={entry.value}
              error={Boolean(error)}
              errorMessage={error}
              onChange={({ target }) => onChange(values.with(index, { ...entry, value: target.value }))}
              onBlur={() => afterPress(() => touched.markTouched(index))}
            />
          </div>
        );
      }}
    />
  );
}

/**
 * Closing the picker marks the row even when nothing was chosen, which brings up the required
 * message. A choice replaces the whole entry with its code, so a country name stored beside it is
 * dropped.
 */
function GeolocationValues({ isNew, values, touched, onChange }: ValuesProps<CountryValue>) {
  return (
    <ValueRows<CountryValue>
      {...{ isNew, values, onChange }}
      maxValues={MAX_CONDITION_VALUES}
      newValue={{}}
      onRemove={touched.reindexOnRemove}
      renderRow={({ country_code }, index) => (
        <KeyPicker
          ariaLabel={`Country ${index + 1}`}
          placeholder={strings.selectCountryPlaceholder}
          searchMode="always"
          listFullWidth
          options={getCountryOptions()}
          selectedKey={country_code}
          error={touched.isTouched(index) && !country_code ? strings.fieldRequired : undefined}
          onChange={(code) => onChange(values.with(index, { country_code: code }))}
          onClose={() => touched.markTouched(index)}
        />
      )}
    />
  );
}
