/*
 * Shows the action menu with submenus, choices, loading, links and custom content. The examples
 * describe entries as data and hand over a trigger element. Where something can be chosen, the
 * example holds the state: an entry's `onClick` changes it, and `selectedOptions` brings it back
 * into the menu.
 */
import { useState } from "react";
import { ArrowsSort } from "@/icons/lib/ArrowsSort";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { Transfer } from "@/icons/lib/Transfer";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { ActionMenu } from "./ActionMenu";
import type { ActionMenuOption } from "./action-menu.types";

const withIcon = (source: typeof Edit, label: string) => (
  <Flex gap="8px">
    <Icon source={source} size="small" />
    {label}
  </Flex>
);

/**
 * A `groupHeader` entry heads the entries after it up to the next header: "teams" covers Sales and
 * Support, "people" covers Ada Winter. The list is flat, so the order makes the groups.
 */
const OPTIONS: ActionMenuOption[] = [
  { key: "rename", element: withIcon(Edit, "Rename") },
  {
    key: "transfer",
    element: withIcon(Transfer, "Transfer to"),
    options: [
      { key: "teams", groupHeader: true, element: "Teams" },
      { key: "sales", element: "Sales" },
      { key: "support", element: "Support" },
      { key: "people", groupHeader: true, element: "Teammates" },
      { key: "ada", element: "Ada Winter" },
    ],
    withDivider: true,
  },
  { key: "ban", element: "Ban the customer", disabled: true, tooltipContent: "Only an admin can ban" },
  { key: "delete", kind: "warning", element: withIcon(Delete, "Delete") },
];

/**
 * The button shows only an icon, so `aria-label` gives it its name.
 */
const trigger = <Button kind="plain" icon={MoreHoriz} aria-label="More actions" tooltipContent="More actions" />;

export function Actions() {
  return <ActionMenu triggerRenderer={trigger} options={OPTIONS} aria-label="Chat actions" portal />;
}

/**
 * `visible` is fixed and there is no state behind it; the box's height makes room for the open
 * list.
 */
export function Open() {
  return (
    <div style={{ height: 190 }}>
      <ActionMenu triggerRenderer={trigger} options={OPTIONS} visible aria-label="Chat actions" />
    </div>
  );
}

export function Choices() {
  const [order, setOrder] = useState("newest");
  // The key is also what the state stores, so `selectedOptions` can find the entry again. Choosing
  // "Oldest" sets `order` to "oldest".
  const choose = (key: string, element: string) => ({ key, element, onClick: () => setOrder(key) });
  return (
    <ActionMenu
      triggerRenderer={<Button icon={ArrowsSort}>Sort</Button>}
      options={[
        { key: "by", groupHeader: true, element: "Sort by" },
        choose("newest", "Newest"),
        choose("oldest", "Oldest"),
        choose("longest", "Waits longest"),
      ]}
      selectedOptions={[order]}
      footer="Applies to this view only"
    />
  );
}

export function LoadingSubmenu() {
  // Goes from true to false once, 1.5 seconds after the first opening. `loading` and `options`
  // both derive from it, so the entry is never done loading with an empty list.
  const [isLoading, setIsLoading] = useState(true);
  return (
    <ActionMenu
      triggerRenderer={<Button>Assign</Button>}
      onOpen={() => setTimeout(() => setIsLoading(false), 1500)}
      options={[
        { key: "me", element: "To me" },
        {
          key: "other",
          element: "To a teammate",
          loading: isLoading,
          options: isLoading ? [] : [{ key: "ada", element: "Ada Winter" }],
        },
      ]}
    />
  );
}

/**
 * The trigger is much wider than the short entries, which makes the effect of `listFullWidth`
 * visible.
 */
export function AsWideAsItsTrigger() {
  return (
    <ActionMenu
      triggerRenderer={<Button style={{ width: 320 }}>Choose a team</Button>}
      listFullWidth
      options={[
        { key: "sales", element: "Sales" },
        { key: "support", element: "Support" },
      ]}
    />
  );
}

export function SeveralChoices() {
  const [chosen, setChosen] = useState<string[]>(["email"]);
  // Builds a new array each time, as React needs one to notice the change. From ["email"],
  // "visits" gives ["email", "visits"], and then "email" gives ["visits"].
  const toggle = (key: string) =>
    setChosen(chosen.includes(key) ? chosen.filter((other) => other !== key) : [...chosen, key]);
  // `keepOpenOnClick` lets several entries be switched without opening the menu again for each.
  return (
    <ActionMenu
      triggerRenderer={<Button>Columns</Button>}
      keepOpenOnClick
      selectedOptions={chosen}
      options={[
        { key: "email", element: "E-mail", onClick: () => toggle("email") },
        { key: "country", element: "Country", onClick: () => toggle("country") },
        { key: "visits", element: "Visits", onClick: () => toggle("visits") },
      ]}
    />
  );
}

/**
 * Puts three kinds of entry side by side: a link, a disabled link whose tooltip says why, and one
 * whose `submenu` is free content instead of a list of options.
 */
export function LinksAndOwnContent() {
  return (
    <ActionMenu
      triggerRenderer={<Button>Help</Button>}
      options={[
        { key: "guide", element: "Read the guide", href: "#guide" },
        { key: "closed", element: "Ask the team", href: "#team", disabled: true, tooltipContent: "Back on Monday" },
        {
          key: "about",
          element: "About",
          submenu: <div style={{ padding: 12 }}>Everything here is up to date.</div>,
        },
      ]}
    />
  );
}
