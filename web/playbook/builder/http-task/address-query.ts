import { isBlankRow, type KeyValueRow } from "./key-value-rows";

/*
 * The parameters of a request stand in its address too. There they are encoded, except for references.
 */

const encode = (text: string): string => text.replace(/[%&#+=\s]/g, encodeURIComponent);
const encodeValue = (text: string): string => text.replace(/[%&#+\s]/g, encodeURIComponent);

function decode(text: string): string {
  try {
    return decodeURIComponent(text.replaceAll("+", " "));
  } catch {
    return text;
  }
}

const isShown = (row: KeyValueRow): boolean => !isBlankRow(row);

export function joinAddress(baseUrl: string, params: readonly KeyValueRow[]): string {
  const query = params.filter(isShown).map(({ key, value }) => `${encode(key)}=${encodeValue(value)}`);
  return query.length > 0 ? `${baseUrl}?${query.join("&")}` : baseUrl;
}

/** The rows keep their ids by position. Those that the address doesn't show stay, behind the others. */
export function splitAddress(
  address: string,
  rows: readonly KeyValueRow[],
  allocateId: () => number,
): { baseUrl: string; params: KeyValueRow[] } {
  const [baseUrl = "", ...rest] = address.split("?");
  const shown = rows.filter(isShown);
  const pairs = rest.join("?").split("&").filter(Boolean);
  const params = pairs.map((pair, at) => {
    const [key = "", ...value] = pair.split("=");
    return { id: shown[at]?.id ?? allocateId(), key: decode(key), value: decode(value.join("=")) };
  });
  return { baseUrl, params: [...params, ...rows.filter(isBlankRow)] };
}
