/*
 * Edits a filter that excludes one IP address, either typed or taken from the licence info as the
 * agent's own. A typed address lives in the draft of `useTypedFilter`, whose key, blur and close
 * handlers are wired to the input and the popover. Choosing the agent's own address skips the
 * draft and applies directly. In both modes `getExcludedIp` supplies the address that is shown.
 */
import type { ComponentProps } from "react";
import { Filter } from "@/design-system/filter/Filter";
import { FilterHeaderMenu } from "@/design-system/filter/FilterHeaderMenu";
import { FilterPopoverForm } from "@/design-system/filter/FilterPopoverForm";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import { useTypedFilter } from "@/design-system/filter/use-typed-filter";
import { Input } from "@/design-system/input/Input";
import { licenseInfoQuery } from "@/services/agent-chat/license-info.get";
import styles from "./filters.module.css";
import { getExcludedIp, type IpFilterValue, IpOperator } from "./traffic-filter";

interface IpFilterEditorProps extends FilterCallbacks<IpFilterValue>, Pick<ComponentProps<typeof Filter>, "icon"> {
  filterName: string;
  initialValue: IpFilterValue;
}

/** Hides the visitors from one IP address: the agent's own, or one that they type. */
export function IpFilterEditor({ filterName, icon, ...options }: IpFilterEditorProps) {
  // Stays `undefined` until the licence info is there, which keeps the second operator disabled.
  const agentIp = licenseInfoQuery.useQuery().data?.client_ip;
  const { value, setValue, handleKeyDown, handleBlur, handleClose } = useTypedFilter({
    ...options,
    // The address decides, not the operator, so choosing an operator without giving an address
    // still counts as empty.
    isEmpty: (filter) => !getExcludedIp(filter),
  });
  const operators = [
    {
      key: IpOperator.Exclude,
      element: IpOperator.Exclude,
      // Changes only the draft and clears both addresses, so that the input starts blank after the
      // agent's own address was shown.
      onClick: () => setValue({ operator: IpOperator.Exclude, ipToExclude: "", agentIp: "" }),
    },
    {
      key: IpOperator.ExcludeCurrent,
      element: IpOperator.ExcludeCurrent,
      disabled: !agentIp,
      // Applies at once, since nothing is left to type. The address itself goes into the filter,
      // so the value keeps the one known at this moment.
      onClick: () =>
        options.onApply?.({ operator: IpOperator.ExcludeCurrent, ipToExclude: "", agentIp: agentIp ?? "" }),
    },
  ];
  // The input is read-only in effect while the agent's own address is excluded, and shows that
  // address. Typed text is trimmed on each change, so spaces around a pasted address don't reach
  // the filter.
  return (
    <Filter
      size="sm"
      kind="secondary"
      {...{ icon, filterName }}
      label={`${filterName} is not`}
      value={getExcludedIp(value)}
      onRemove={() => options.onRemove?.()}
      isPopoverVisible={options.isOpen}
      onPopoverOpen={options.onOpen}
      onPopoverClose={handleClose}
      popoverContent={
        <FilterPopoverForm>
          <div className={styles["ip-form"]}>
            <FilterHeaderMenu label={value.operator} selectedKey={value.operator} options={operators} />
            <Input
              autoFocus
              inputSize="sm"
              aria-label="IP address to exclude"
              placeholder="203.0.113.7"
              disabled={value.operator === IpOperator.ExcludeCurrent}
              value={getExcludedIp(value)}
              onChange={({ target }) => setValue({ ...value, ipToExclude: target.value.trim() })}
              onKeyDown={handleKeyDown}
              onBlur={handleBlur}
            />
          </div>
        </FilterPopoverForm>
      }
    />
  );
}
