// The page shows nothing before these have come: browsers take them in a form that is much smaller.
export { default as black } from '@/assets/fonts/Inter-Black.woff2';
export { default as regular } from '@/assets/fonts/Inter-Regular.woff2';
export { default as semiBold } from '@/assets/fonts/Inter-SemiBold.woff2';
