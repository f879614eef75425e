/*
 * Turns country codes into flag components whose modules load on first render. A code is reduced
 * to a lower-case name, which leads to a path and from there to a loader; CountryFlag gives the
 * result a frame.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { loadWithoutReload } from "@/foundation/stale-build/stale-build";
import styles from "./country-icon.module.css";
import type { IconComponent } from "./icon-component";

const flags = import.meta.glob<Record<string, IconComponent>>("./lib/countries/*.tsx");
/**
 * The lower-case name serves for the lookup only. The path keeps its capitals, which the name of
 * the export needs.
 */
const pathsByName = new Map(Object.keys(flags).map((path) => [baseName(path).toLowerCase(), path]));
/**
 * Holds misses as undefined too, so check it with has. Returning the same component for a code
 * matters: a new one on each render would make React mount the flag again.
 */
const loaded = new Map<string, IconComponent | undefined>();

/**
 * The flag of a country or region ("us", "GB-ENG"), which loads when it is first rendered; undefined where there is
 * none.
 */
export function getCountryIcon(code?: string): IconComponent | undefined {
  if (!code) return undefined;
  // "GB-ENG" and "gb_eng" both become "countrygbeng".
  const name = `country${code.replace(/[-_]/g, "")}`.toLowerCase();
  if (!loaded.has(name)) loaded.set(name, createFlag(name));
  return loaded.get(name);
}

function createFlag(name: string): IconComponent | undefined {
  const path = pathsByName.get(name);
  const load = path && flags[path];
  if (!load) return undefined;
  // The export is found by the name of its file. If it isn't there, NoFlag draws nothing.
  return lazyWhenOnline(async () => (await loadWithoutReload(load))[baseName(path)] ?? NoFlag);
}

function baseName(path: string): string {
  // "./lib/countries/CountryPl.tsx" gives "CountryPl".
  return path.slice(path.lastIndexOf("/") + 1, -".tsx".length);
}

const NoFlag: IconComponent = () => null;

interface CountryFlagProps extends ComponentPropsWithRef<"div"> {
  source: IconComponent;
}

/** Keeps the flag's place while it loads, and if it can't. */
export function CountryFlag({ source, className, ...others }: CountryFlagProps) {
  return (
    <div {...others} className={classNames(styles["country-flag"], className)}>
      <ContentBoundary>
        <Icon source={source} size="small" />
      </ContentBoundary>
    </div>
  );
}
