/*
 * Lets the user choose several teammates from the report directory, and reports the choice as
 * plain keys. The directory becomes sorted picker options, and chosen keys without an option are
 * added at the end.
 */
import { useMemo } from "react";
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { Picker, type PickerProps } from "@/design-system/picker/Picker";
import { isRealOption, type PickerOption } from "@/design-system/picker/picker.types";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { useReportDirectory } from "./report-directory";

/**
 * The three omitted props are derived here from `value` and `onChange`. With `useEmails`, `value`
 * must be in lower case too, or a listed teammate counts as unknown.
 */
interface TeammatePickerProps extends Omit<PickerProps, "options" | "selected" | "onSelect"> {
  value: readonly string[];
  onChange: (keys: string[]) => void;
  /** The keys are lower-case e-mail addresses rather than teammate ids. */
  useEmails?: boolean;
}

export function TeammatePicker({ value, onChange, useEmails = false, ...picker }: TeammatePickerProps) {
  const { teammates } = useReportDirectory();
  // `toSorted` copies, so the directory's shared list keeps its order.
  const options = useMemo(
    () =>
      teammates
        ?.toSorted((a, b) => a.name.localeCompare(b.name))
        .map(
          ({ id, email, name, avatar }): PickerOption => ({
            key: useEmails ? email.toLowerCase() : id,
            name,
            secondaryText: email,
            avatar: { type: avatar ? "image" : "text", src: avatar, size: "3xs" },
            customElement: { listItemBody: <DisplayTeammate {...{ name, email, avatar }} /> },
          }),
        ),
    [teammates, useEmails],
  );
  // The options are undefined until the teammates have loaded. Going on without them would show
  // each chosen key as unknown.
  if (!options) {
    return (
      <SkeletonWrapper variant="vertical" animated>
        {picker.labelText && <SkeletonText width={80} height={20} />}
        <SkeletonText width="100%" height={36} />
      </SkeletonWrapper>
    );
  }
  // Whoever has left, or belongs to the other product, stays visible so that they can be removed.
  const unknown = value
    .filter((key) => !options.some((option) => option.key === key))
    .map((key) => ({ key, name: key }));
  const allOptions: PickerOption[] = [...options, ...unknown];
  // The caller's props can override the defaults above them, but not the options, the selection or
  // the handler below. The selection follows the order of the options, not that of `value`, and
  // clearing it reports an empty list.
  return (
    <Picker
      mode="multi"
      placeholder="Search teammates"
      searchMode="always"
      clearSearchAfterSelection
      listFullWidth
      {...picker}
      options={allOptions}
      selected={allOptions.filter(({ key }) => value.includes(key))}
      onSelect={(selected) => onChange(selected?.filter(isRealOption).map(({ key }) => key) ?? [])}
    />
  );
}
