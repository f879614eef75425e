/*
 * Turns a fixed list of region codes into English names. Each lookup asks `Intl.DisplayNames`
 * first and `FALLBACK_NAMES` second, and throws if neither has a name; `getRegionNameOrCode`
 * returns the code instead.
 */
import { singleton } from "../config/singleton";

const REGION_CODES = Object.freeze(
  "AF AL DZ AS AD AO AI AQ AG AR AM AW AU AT AZ BS BH BD BB BY BE BZ BJ BM BT BO BQ BA BW BV BR IO BN BG BF BI KH CM CA CV KY CF TD CL CN CX CC CO KM CG CD CK CR HR CU CW CY CZ CI DK DJ DM DO EC EG SV GQ ER EE SZ ET FK FO FJ FI FR GF PF TF GA GM GE DE GH GI GR GL GD GP GU GT GG GN GW GY HT HM VA HN HK HU IS IN ID IR IQ IE IM IL IT JM JP JE JO KZ KE KI KP KR KW KG LA LV LB LS LR LY LI LT LU MO MK MG MW MY MV ML MT MH MQ MR MU YT MX FM MD MC MN ME MS MA MZ MM NA NR NP NL NC NZ NI NE NG NU NF MP NO OM PK PW PS PA PG PY PE PH PN PL PT PR QA RO RU RW RE BL SH KN LC MF PM VC WS SM ST SA SN RS SC SL SG SX SK SI SB SO ZA GS SS ES LK SD SR SJ SE CH SY TW TJ TZ TH TL TG TK TO TT TN TR TM TC TV UG UA AE GB US UM UY UZ VU VE VN VG VI WF EH YE ZM ZW AX".split(
    " ",
  ),
);

/** Regions that some browsers have no name for. */
const FALLBACK_NAMES: Record<string, string> = { EH: "Western Sahara" };

export interface Region {
  /** Two letters, as in ISO 3166-1. */
  code: string;
  name: string;
}

export class IntlUnknownRegionError extends Error {
  override name = "IntlUnknownRegionError";
  readonly code: string;

  constructor(code: string, cause?: unknown) {
    super(`Unknown region code: ${code}`, { cause });
    this.code = code;
  }
}

/**
 * With `fallback: "none"`, an unknown region gives undefined. By default it would give the code
 * itself, which would pass for a name.
 */
const displayNames = singleton(() => new Intl.DisplayNames("en-US", { type: "region", fallback: "none" }));

export function getRegionCodes(): readonly string[] {
  return REGION_CODES;
}

export function getRegionName(code: string): string {
  let name: string | undefined;
  try {
    // Throws a `RangeError` for a malformed code such as "U", which becomes the `cause` below. A
    // well-formed one such as "QQ" gives undefined, and its error has no cause.
    name = displayNames().of(code);
  } catch (cause) {
    throw new IntlUnknownRegionError(code, cause);
  }
  name ??= FALLBACK_NAMES[code];
  if (!name) throw new IntlUnknownRegionError(code);
  return name;
}

/** For codes that come from a service, and may not name any region. */
export function getRegionNameOrCode(code: string): string {
  try {
    return getRegionName(code);
  } catch {
    return code;
  }
}

/**
 * Keeps the order of `REGION_CODES`, which isn't sorted by name. One code without a name makes the
 * whole list throw, so a new code may need a fallback name too.
 */
export const getRegions = singleton((): readonly Region[] =>
  REGION_CODES.map((code) => ({ code, name: getRegionName(code) })),
);
