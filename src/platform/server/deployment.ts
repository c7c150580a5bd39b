/**
 * Addresses and keys, read from environment variables at build time. All but the local server's are empty unless set.
 * Write `import.meta.env.VITE_…` in full: anything shorter would publish all variables whose names begin with "VITE_".
 */
export const deployment = {
  platformUrl: {
    main: String(import.meta.env.VITE_PLATFORM_URL ?? ''),
    test: String(import.meta.env.VITE_PLATFORM_TEST_URL ?? ''),
    localtest: String(import.meta.env.VITE_PLATFORM_LOCAL_URL ?? 'http://localhost:8180'),
  },
  partnerUrl: String(import.meta.env.VITE_PARTNER_URL ?? ''),
  partnerClientKey: String(import.meta.env.VITE_PARTNER_CLIENT_KEY ?? ''),
  attributionToken: String(import.meta.env.VITE_ATTRIBUTION_TOKEN ?? ''),
  analyticsAppId: String(import.meta.env.VITE_ANALYTICS_APP_ID ?? ''),
  analyticsUrl: String(import.meta.env.VITE_ANALYTICS_URL ?? ''),
};
