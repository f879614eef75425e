/*
 * Shows the filter list in three setups that share one stateful wrapper. The wrapper spreads its
 * props last, so each setup can replace a default, such as the trigger.
 */
import { type ComponentProps, useState } from "react";
import { Adjust } from "@/icons/lib/Adjust";
import { Button } from "../button/Button";
import { TEAMS } from "../multi-select-filter/MultiSelectFilter.example";
import { FilterList } from "./FilterList";

function Teams(props: Partial<ComponentProps<typeof FilterList>>) {
  // Starts with one team chosen. `onSelect` hands over whole options and may hand over nothing;
  // just their keys are kept, with `[]` for nothing.
  const [keys, setKeys] = useState(["sales"]);
  return (
    <FilterList
      items={TEAMS}
      selectedKeys={keys}
      onSelect={(selected) => setKeys(selected?.map(({ key }) => key) ?? [])}
      triggerRenderer={<Button size="sm">Teams</Button>}
      searchPlaceholder="Search teams"
      {...props}
    />
  );
}

export function BehindAButton() {
  return <Teams />;
}

export function AsWideAsItsTrigger() {
  return (
    <Teams
      fullWidth
      showSearch={false}
      style={{ width: 440 }}
      triggerRenderer={
        <Button fullWidth size="sm">
          Teams
        </Button>
      }
    />
  );
}

export function SearchAtTheBottom() {
  return (
    <Teams
      searchPosition="bottom"
      showSelectedTags={false}
      searchSettingsMenu={<Button kind="plain" size="sm" icon={Adjust} tooltipContent="Search settings" />}
    />
  );
}
