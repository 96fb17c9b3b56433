import '@/platform/polyfills'
