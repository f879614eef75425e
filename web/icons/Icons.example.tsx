/*
 * Two examples for the gallery: a grid of the icons in the library with their export names, and a
 * row of flags looked up by code.
 */
import { type CSSProperties, Suspense } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { CountryFlag, getCountryIcon } from "./country-icon";
import type { IconComponent } from "./icon-component";

/**
 * The pattern doesn't reach into subfolders, so the flags in lib/countries stay out. Eager loading
 * gives All the modules themselves, not loaders, so it can render at once.
 */
const modules = import.meta.glob<Record<string, IconComponent>>("./lib/*.tsx", { eager: true });
const grid: CSSProperties = { display: "grid", gridTemplateColumns: "repeat(auto-fill, minmax(120px, 1fr))", gap: 16 };
const cell: CSSProperties = { display: "grid", gap: 4, justifyItems: "center", overflowWrap: "anywhere" };

export function All() {
  return (
    <div style={grid}>
      {Object.values(modules)
        .flatMap(Object.entries<IconComponent>)
        .map(([name, source]) => (
          <div key={name} style={cell}>
            <Icon source={source} size="large" />
            <Text size="xs" textAlign="center">
              {name}
            </Text>
          </div>
        ))}
    </div>
  );
}

export function Flags() {
  return (
    <Suspense>
      <div style={{ display: "flex", gap: 8 }}>
        {["pl", "US", "jp", "GB-SCT", "un", "xx"].map((code) => {
          // A code without a flag gives undefined, which React renders as nothing.
          const flag = getCountryIcon(code);
          return flag && <CountryFlag key={code} source={flag} title={code} />;
        })}
      </div>
    </Suspense>
  );
}
