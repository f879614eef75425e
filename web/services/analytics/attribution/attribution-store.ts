/*
 * Remembers where a visitor came from in two records: partner and customer number in local
 * storage, campaign, referrer and landing page in session storage. `initAttributionStore` reads
 * both, works out what the URL and the referrer add, spreads the new values over the stored ones,
 * writes the records back and passes the result on to links. A new value that is explicitly
 * undefined erases the stored one, while an absent key keeps it; replacing a campaign and ending a
 * partner claim depend on that.
 */
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { parseJsonSafe, StorageKeys } from "@/foundation/storage/json";
import { createDebugLog } from "./debug-log";
import { type DecorationParams, decorateLinks, setOwnLinkParam } from "./decorate-links";
import { getOwnDomains, isOnDomains } from "./own-domains";
import { TrackingParam } from "./tracking-params";

const LOCAL_LIFETIME = 90 * MS_PER_DAY;

const UTM_PARAMS = [
  TrackingParam.UtmSource,
  TrackingParam.UtmCampaign,
  TrackingParam.UtmMedium,
  TrackingParam.UtmTerm,
  TrackingParam.UtmContent,
];
/**
 * Unlike the UTM parameters, which are replaced as a group, each of these is replaced on its own.
 */
const FURTHER_SESSION_PARAMS = [TrackingParam.InternalCampaign, TrackingParam.SourceType, TrackingParam.SourceId];

/** A customer number from a partner's shop. It is stored long-term, so its format is validated. */
const VALIDATED_PARAM = { name: TrackingParam.EamExternalId, pattern: /^[\w-]{1,64}$/ };

const DEFAULT_KEYS = {
  localStorageKey: StorageKeys.ATTRIBUTION.LOCAL,
  localStorageTimestampKey: StorageKeys.ATTRIBUTION.LOCAL_TIMESTAMP,
  sessionStorageKey: StorageKeys.ATTRIBUTION.SESSION,
  sessionStorageTimestampKey: StorageKeys.ATTRIBUTION.SESSION_TIMESTAMP,
};

type AttributionRecord = DecorationParams;

const log = createDebugLog("Store Metrics [log]:");

function createRecord(storage: Storage, key: string, timestampKey: string) {
  const remove = () => {
    storage.removeItem(key);
    storage.removeItem(timestampKey);
  };
  return {
    // Without a stored timestamp this is 0, which counts as expired for the local record and as no
    // session yet for the landing page.
    getTimestamp: () => Number(storage.getItem(timestampKey)),
    read: () => parseJsonSafe<AttributionRecord>(storage.getItem(key)) ?? {},
    write(record: AttributionRecord): void {
      remove();
      // A record without any value leaves neither key behind, as both were removed just before.
      if (Object.values(record).every((value) => value === undefined)) return;
      storage.setItem(timestampKey, String(Date.now()));
      storage.setItem(key, JSON.stringify(record));
    },
    remove,
  };
}

function openRecords(keys = DEFAULT_KEYS) {
  return {
    local: createRecord(localStorage, keys.localStorageKey, keys.localStorageTimestampKey),
    session: createRecord(sessionStorage, keys.sessionStorageKey, keys.sessionStorageTimestampKey),
  };
}

/** The visitor's attribution: the session record merged over the persistent one. */
export function readAttribution(): AttributionRecord {
  const { local, session } = openRecords();
  return { ...session.read(), ...local.read() };
}

export const readSessionSource = () => openRecords().session.read();

function readExternalReferrer(): string | undefined {
  const { referrer } = document;
  // An empty referrer can't be parsed either, so a visit without one ends here.
  if (!URL.canParse(referrer)) return undefined;
  // The current host is added to our domains, so moving between pages of this site never counts as
  // an external visit.
  const isOwn = isOnDomains(new URL(referrer).hostname, [...getOwnDomains(), location.hostname]);
  return isOwn ? undefined : referrer;
}

/** Sets individual parameters on links to our other sites. Only the referrer parameter respects `noreferrer`. */
export function setOwnLinkParams(data: AttributionRecord): void {
  const { PartnerId, InternalCampaign, LandingPage, Referrer } = TrackingParam;
  for (const name of [...UTM_PARAMS, PartnerId, InternalCampaign, LandingPage]) {
    setOwnLinkParam(name, data, { ignoreNoReferrer: true });
  }
  setOwnLinkParam(Referrer, data);
}

/** Stores the visitor's attribution: the partner long-term, the campaign for the browser session. */
export function initAttributionStore({
  url = location.href,
  ...keys
}: Partial<typeof DEFAULT_KEYS> & { url?: string } = {}): {
  updatedLocalData: AttributionRecord;
  updatedSessionData: AttributionRecord;
} {
  const { origin, pathname, searchParams } = new URL(url);
  // An empty parameter is treated like a missing one, so the `??` fallbacks below apply to it too.
  const get = (name: string) => searchParams.get(name) || undefined;
  const { local, session } = openRecords({ ...DEFAULT_KEYS, ...keys });
  log("Initiated", url);
  // Each call writes the record again with a new timestamp, so the 90 days run from the last call,
  // not from the first visit of the partner's link.
  if (Date.now() - local.getTimestamp() > LOCAL_LIFETIME) local.remove();
  const storedLocal = local.read();
  const storedSession = session.read();
  const newLocal: AttributionRecord = {};
  const newSession: AttributionRecord = {};

  log(
    "hasUTMsStored",
    UTM_PARAMS.some((name) => storedSession[name]),
  );

  const referrer = get(TrackingParam.Referrer) ?? readExternalReferrer();
  if (referrer) newSession.referrer = referrer;

  const hasLandingPage = session.getTimestamp() > 0 && storedSession.landing_page;
  // The first page of a session is stored without its query. Later pages leave it alone unless the
  // URL names a landing page itself.
  const landingPage = get(TrackingParam.LandingPage) ?? (hasLandingPage ? undefined : origin + pathname);
  if (landingPage) newSession.landing_page = landingPage;

  if ([...searchParams.keys()].some((name) => name.startsWith("utm_"))) {
    // One campaign replaces another as a whole.
    for (const name of UTM_PARAMS) newSession[name] = get(name);
    // With `?utm_medium=email` and no source, the referrer becomes the source, or else the one
    // stored earlier in the session.
    newSession.utm_source ??= referrer ?? storedSession.referrer;
  }
  // `has` and not `get` decides here: an empty `?internal_campaign=` erases the stored value,
  // while a URL without it keeps the value.
  for (const name of FURTHER_SESSION_PARAMS) if (searchParams.has(name)) newSession[name] = get(name);

  const partner = get(TrackingParam.PartnerId) ?? get(TrackingParam.PartnerShort);
  // When one of our own campaigns brings a visitor back, the partner attribution ends.
  const hasNewCampaign = Boolean(newSession.utm_source || newSession.utm_medium);
  // A visit with `?utm_medium=email` and no referrer ends the claim of partner 7; the same visit
  // from an external site keeps it.
  const endsClaim = !partner && !referrer && hasNewCampaign;
  log("documentReferrer", document.referrer);
  log("hasReferrer", Boolean(referrer));
  log("isDirectVisit", !referrer && !hasNewCampaign);
  log(endsClaim ? "Resetting partner_id" : "Not resetting partner_id");
  // When the claim ends, `partner_id` is set to undefined on purpose, so that the spread below
  // overwrites the stored partner.
  if (partner || endsClaim) newLocal.partner_id = partner;

  const validated = get(VALIDATED_PARAM.name);
  if (validated && VALIDATED_PARAM.pattern.test(validated)) newLocal[VALIDATED_PARAM.name] = validated;

  const updatedLocalData = { ...storedLocal, ...newLocal };
  const updatedSessionData = { ...storedSession, ...newSession };
  local.write(updatedLocalData);
  session.write(updatedSessionData);

  const data = { ...updatedSessionData, ...updatedLocalData };
  decorateLinks(getOwnDomains(), data);
  setOwnLinkParams(data);
  return { updatedLocalData, updatedSessionData };
}
