/*
 * Edits the condition of a channel rule that names the assets it applies to, with one picker per
 * asset. The parent owns the ids and the counters that trigger validation; this block turns them
 * into error marks and sends back a new list on each change. When `maxAssets` is 0 a notice
 * replaces the pickers, as there is nothing to choose from.
 */
import { Alert } from "@/design-system/alert/Alert";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Tag } from "@/design-system/tag/Tag";
import { getRoutingChannelIcon } from "../chat-routing-channel";
import { ChatRoutingStrings } from "../chat-routing-strings";
import { ConditionPanel, ConditionSummary, ErrorTag } from "../editor/ConditionPanel";
import { useValueTouched } from "../editor/use-value-touched";
import { ValueRows } from "../editor/ValueRows";
import type { AssetPickerConfig, ChannelRuleAdapter } from "./channel-rule-adapter";

const strings = ChatRoutingStrings.editor.conditions;

/**
 * `isAvailable` is left out because the parent applies it before passing `assetIds`.
 */
interface AssetConditionBlockProps extends Omit<AssetPickerConfig, "isAvailable"> {
  adapter: ChannelRuleAdapter;
  /**
   * An empty string is a row in which no asset has been picked yet.
   */
  assetIds: string[];
  submitCount: number;
  forceValidateCounter: number;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  onChange: (assetIds: string[]) => void;
  onRemove: () => void;
}

export function AssetConditionBlock({
  adapter: { routing, assetLabel, assetErrorLabel, pickerPlaceholder },
  assetIds,
  maxAssets,
  getPickerOptions,
  getAssetName,
  submitCount,
  forceValidateCounter,
  onChange,
  onRemove,
  ...panel
}: AssetConditionBlockProps) {
  const touched = useValueTouched(forceValidateCounter, submitCount, assetIds.length);
  // Marks the block as a whole, and only once a submit or a forced validation has happened. With
  // ["12", ""] the summary then shows the name of 12 followed by an error tag; before that the
  // empty row is left out of the summary.
  const hasError = (submitCount > 0 || forceValidateCounter > 0) && assetIds.includes("");
  // Empty rows share the same id, so their position makes the React key: ["12", ""] gives the keys
  // "12" and "empty-1".
  const tags = assetIds.map((id, index) => ({ id, key: id || `empty-${index}` }));
  return (
    <ConditionPanel
      {...panel}
      label={assetLabel}
      hasError={hasError}
      remove={{ label: strings.removeConditionAriaLabel, onClick: onRemove }}
      summary={
        <ConditionSummary icon={getRoutingChannelIcon(routing.channel)} label={`${assetLabel}:`}>
          {tags.map(({ id, key }) =>
            id ? <Tag key={key}>{getAssetName(id)}</Tag> : hasError && <ErrorTag key={key}>{assetErrorLabel}</ErrorTag>,
          )}
        </ConditionSummary>
      }
    >
      {maxAssets === 0 ? (
        <Alert kind="info" variant="inline">
          {strings.noAssetsLeft(assetLabel)}
        </Alert>
      ) : (
        <ValueRows
          values={assetIds}
          newValue=""
          canAdd={assetIds.length < maxAssets}
          onChange={onChange}
          onRemove={touched.reindexOnRemove}
          renderRow={(id, index) => (
            <KeyPicker
              ariaLabel={`${assetLabel} ${index + 1}`}
              placeholder={pickerPlaceholder}
              searchMode="never"
              listFullWidth
              options={getPickerOptions(index, assetIds)}
              selectedKey={id}
              error={touched.isTouched(index) && !id ? strings.fieldRequired : undefined}
              onChange={(key) => {
                // `with` returns a changed copy, which leaves the array in the parent's state
                // untouched.
                onChange(assetIds.with(index, key));
                touched.markTouched(index);
              }}
            />
          )}
        />
      )}
    </ConditionPanel>
  );
}
