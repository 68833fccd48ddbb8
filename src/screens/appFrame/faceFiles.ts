export { default as regular } from '@/assets/fonts/Inter-Regular.ttf';
export { default as semiBold } from '@/assets/fonts/Inter-SemiBold.ttf';
