import type { ComponentType } from "react";
import type { IconComponent } from "@/icons/icon-component";

/** What a toolbar keeps of one filter. */
export interface ReportFilterState<Value> {
  /** Absent while the filter is empty. */
  value?: Value;
  compareValue?: Value;
}

export interface ReportFilterProps<Value> {
  /** Primary when the filter is the only one of its toolbar. */
  kind: "primary" | "secondary";
  value: ReportFilterState<Value>;
  /** Call without a value to clear the filter. */
  onChange: (state?: ReportFilterState<Value>) => void;
  onRemove: () => void;
  /** The editor was closed; a filter that never got a value is removed. */
  onCancel: () => void;
  /** The user has just added the filter. */
  initiallyOpen: boolean;
  compareEnabled?: boolean;
  label: string;
  icon: IconComponent;
}

/** One of the filters that a toolbar offers. */
export interface ReportFilterDefinition<Value> {
  key: string;
  label: string;
  icon: IconComponent;
  component: ComponentType<ReportFilterProps<Value>>;
  compareEnabled?: boolean;
  /** The filters that can't be combined with this one: a value of the one empties the other. */
  exclusiveWith?: string[];
  showNewBadge?: boolean;
}
