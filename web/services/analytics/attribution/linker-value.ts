/*
 * Builds the linker value from this site's cookies, and reads such a value back from the address
 * of the page. Building selects cookies, shortens the analytics and advertising ones, encodes each
 * value and puts a fingerprint of all the pairs in front. Reading splits the text at "*", decodes
 * the pairs and, on request, computes the fingerprint again to compare. Both directions rely on
 * the same encoding and the same way of joining pairs, so they must change together.
 */
import { escapeRegExp } from "es-toolkit";
import { readCookies } from "@/foundation/storage/cookies";
import { crc32 } from "./crc32";

// A visitor has different cookies on each of our sites. The linker passes the analytics cookies along in a parameter:
// "1*<fingerprint>*<name>*<value>*…". The fingerprint ties it to this browser and minute.

const FIRST_PARTY_LINKER = "FPLC";
const MEASURING_VALUE = /^G[AS]\d+\.\d+\.(.+)$/;

export const DEFAULT_LINKER_PARAM = "_gl";

export interface LinkerValueOptions {
  gaCookiesPrefix?: string;
  conversionLinkerCookiesPrefix?: string;
  /** Names and patterns of cookies, or their values by name. */
  cookiesNamesList?: CookieList | Record<string, string>;
  /** The analytics streams that have their own cookie. */
  ga4Streams?: readonly string[];
  debug?: boolean;
}

type CookieList = readonly (string | RegExp)[];

const isList = (list: CookieList | Record<string, string>): list is CookieList => Array.isArray(list);

function encodeValue(value: string): string {
  const bytes = new TextEncoder().encode(value);
  // "+", "/" and "=" have meanings of their own in URLs, so they become "-", "_" and ".": the text
  // `a` is `YQ==` in Base64 and `YQ..` here.
  return btoa(String.fromCharCode(...bytes)).replace(/[+/=]/g, (sign) => ({ "+": "-", "/": "_" })[sign] ?? ".");
}

function decodeValue(text: string): string | null {
  try {
    const base64 = text.replace(/[-_.]/g, (sign) => ({ "-": "+", _: "/" })[sign] ?? "=");
    const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
    // `fatal` makes invalid UTF-8 throw, so damaged text gives null and not replacement
    // characters.
    return new TextDecoder("utf-8", { fatal: true }).decode(bytes);
  } catch {
    return null;
  }
}

export function linkerFingerprint(entries: readonly string[] = []): string {
  // Whole minutes since the epoch, so a fingerprint made at 10:00:59 differs from one made at
  // 10:01:00.
  const minute = Math.floor(Date.now() / 60_000);
  const { userAgent, language } = navigator;
  const parts = [userAgent, new Date().getTimezoneOffset(), language, minute, entries.join("*")];
  return crc32(parts.join("*")).toString(36);
}

/**
 * With streams given, `G-ABC123` stands for the cookie `_ga_ABC123`. Without them a pattern finds
 * every such cookie, and the prefix is escaped because it becomes part of that pattern.
 */
function getDefaultCookies(gaPrefix: string, linkerPrefix: string, streams: readonly string[]): CookieList {
  const ofStreams =
    streams.length > 0
      ? streams.map((stream) => `${gaPrefix}_ga_${stream.replace(/^G-/, "")}`)
      : [new RegExp(`^${escapeRegExp(gaPrefix)}_ga_[A-Z\\d]+$`)];
  const ofClicks = ["_aw", "_dc", "_gb", "_gs", "_au"].map((kind) => linkerPrefix + kind);
  return [`${gaPrefix}_ga`, ...ofStreams, ...ofClicks, "FPAU"];
}

export function buildLinkerValue({
  gaCookiesPrefix = "",
  conversionLinkerCookiesPrefix = `${gaCookiesPrefix}_gcl`,
  cookiesNamesList,
  ga4Streams = [],
  debug = false,
}: LinkerValueOptions = {}): string {
  const cookies = readCookies();
  const advertisers = [`${conversionLinkerCookiesPrefix}_au`, `${gaCookiesPrefix}_au`, "FPAU"];

  function shorten(name: string, value: string): string {
    if (name.startsWith(`${gaCookiesPrefix}_ga`)) return value.match(MEASURING_VALUE)?.[1] ?? value;
    const parts = value.split(".");
    return advertisers.includes(name) && parts.length > 2 ? parts.slice(2).join(".") : value;
  }
  function collect(): [string, string][] {
    // Values given by name are passed as they are, without a cookie lookup or shortening.
    if (cookiesNamesList && !isList(cookiesNamesList)) return Object.entries(cookiesNamesList);
    const wanted = cookiesNamesList ?? getDefaultCookies(gaCookiesPrefix, conversionLinkerCookiesPrefix, ga4Streams);
    const names = wanted.flatMap((name) =>
      typeof name === "string" ? name : Object.keys(cookies).filter((cookie) => name.test(cookie)),
    );
    return names.map((name) => [name, shorten(name, cookies[name] ?? "")]);
  }

  // Drops names without a cookie, which collect() returns with an empty value. FPLC is excluded
  // because it is added below under the name `_fplc`.
  const values = collect().filter(([name, value]) => value && name !== FIRST_PARTY_LINKER);
  const ofServer = cookies[FIRST_PARTY_LINKER];
  if (ofServer) values.push(["_fplc", ofServer]);
  const entries = values.map(([name, value]) => `${name}*${encodeValue(value)}`);
  if (entries.length === 0) return "";
  const fingerprint = linkerFingerprint(entries);
  if (debug) entries.push(`ruxo_test*${encodeValue(fingerprint)}`);
  return ["1", fingerprint, ...entries].join("*");
}

interface ReadOptions {
  linkerQueryParameterName?: string;
  checkFingerprint?: boolean;
}

/** The cookies passed by another of our sites; null if there are none. @public */
export function readLinkerParam({
  linkerQueryParameterName = DEFAULT_LINKER_PARAM,
  checkFingerprint = false,
}: ReadOptions = {}): Record<string, string> | null {
  const { searchParams, hash } = new URL(location.href);
  const linker =
    searchParams.get(linkerQueryParameterName) ?? new URLSearchParams(hash.slice(1)).get(linkerQueryParameterName);
  const [, fingerprint, ...parts] = linker?.split("*") ?? [];
  // Needs at least one name with its value after the version and fingerprint.
  if (parts.length < 2) return null;
  const entries: string[] = [];
  const result: Record<string, string> = {};
  for (let at = 0; at + 1 < parts.length; at += 2) {
    const [name = "", encoded = ""] = parts.slice(at, at + 2);
    // Uses the text as received, even if it can't be decoded, because the fingerprint was computed
    // over the encoded pairs.
    entries.push(`${name}*${encoded}`);
    const value = decodeValue(encoded);
    if (value !== null) result[name] = value;
  }
  if (checkFingerprint && fingerprint !== linkerFingerprint(entries)) return null;
  return Object.keys(result).length > 0 ? result : null;
}
