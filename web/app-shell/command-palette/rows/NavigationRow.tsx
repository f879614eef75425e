import type { NavigationEntry } from "../navigation/navigation-entry";
import { CommandPaletteEntry } from "./CommandPaletteEntry";

/** A screen or command. A command without a screen closes the palette itself. */
export function NavigationRow({ entry: { name, description, icon, to, onClick } }: { entry: NavigationEntry }) {
  return (
    <CommandPaletteEntry
      name={name}
      description={description}
      icon={icon}
      to={to}
      onClick={onClick}
      analyticsEventTypes={["navigation"]}
    />
  );
}
