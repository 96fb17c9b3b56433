import '@/platform/runtime/polyfills'
