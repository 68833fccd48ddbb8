import { Circle, G, Path, Rect, Svg } from '@/platform/drawing';

/** A plug that has come out of its socket. */
export const TechIssuesIllustration = () => (
  <Svg viewBox="0 0 300 200" width="100%" height={200} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Circle cx={150} cy={100} r={86} fill="#FEE7E9" />
    <Path d="M0 132h52a12 12 0 0 0 12-12v-8a12 12 0 0 1 12-12h8" stroke="#2F313F" strokeWidth={8} />
    <Path d="M300 132h-52a12 12 0 0 1-12-12v-8a12 12 0 0 0-12-12h-8" stroke="#2F313F" strokeWidth={8} />
    <Rect x={84} y={66} width={52} height={68} rx={14} fill="#C91D2B" />
    <Rect x={164} y={66} width={52} height={68} rx={14} fill="#EB4755" />
    <Path d="M136 86h14M136 114h14" stroke="#2F313F" strokeWidth={8} />
    <G stroke="#FF8800" strokeWidth={6}>
      <Path d="M150 54V36M132 58l-10-14M168 58l10-14" />
      <Path d="M150 146v18M132 142l-10 14M168 142l10 14" />
    </G>
  </Svg>
);
