import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import type { AvatarProps } from "../avatar/Avatar";
import type { TagProps } from "../tag/Tag";

export interface PickerOption {
  /** Unique within the list. */
  key: string;
  name: string;
  secondaryText?: string;
  icon?: IconComponent;
  /** Its initial and colour come from its `text`, or else from the option's name. */
  avatar?: Pick<AvatarProps, "src" | "type" | "text" | "shape" | "size" | "status" | "icon" | "customFallbackIcon">;
  customElement?: {
    /** Replaces everything that the row shows. */
    listItemBody?: ReactNode;
    /** Shows for the chosen option of a single choice. */
    selectedItemBody?: ReactNode;
  };
  disabled?: boolean;
  /** Why it is disabled. The arrow keys stop at such an option too. */
  disabledReason?: string;
  /** Always part of the selection. */
  nonRemovable?: boolean;
  /** Not an option, but the header of those that follow. */
  groupHeader?: boolean;
  withDivider?: boolean;
  /** For the tag that shows it among several chosen ones. */
  selectedTagOptions?: Partial<TagProps>;
}

export type PickerMode = "single" | "multi";
export type PickerSize = "large" | "medium" | "compact" | "xcompact" | "2xcompact";

/** What was chosen; null once everything was cleared. */
export type PickerSelectHandler = (selected: PickerOption[] | null) => void;

export const SELECT_ALL_KEY = "select-all";

export const isRealOption = (option: PickerOption) => !option.groupHeader && option.key !== SELECT_ALL_KEY;
export const isChoosable = (option: PickerOption | undefined): option is PickerOption =>
  option !== undefined && !option.groupHeader && !option.disabled;
export const isReachable = (option: PickerOption | undefined): boolean =>
  Boolean(option?.disabledReason) || isChoosable(option);
